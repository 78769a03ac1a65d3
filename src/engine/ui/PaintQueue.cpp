/*
 * Sorts the quads of a frame into batches by kind and texture. After Begin, For finds or opens the
 * batch for a thing and marks the grid cells it covers, which later calls check for overlap.
 * Batches sit behind pointers, so a returned reference survives the growth of the list.
 */
#include "engine/ui/PaintQueue.h"

#include <algorithm>

namespace {
constexpr int kRows = 256;

// Those from one to another, of 128.
std::array<uint64_t, 2> Bits(int first, int last) {
    // Bits(60, 70) sets 60 to 63 in the first word and 0 to 6 in the second. An empty half must
    // return early, as the shift could reach 64.
    const auto half = [](int from, int to) {
        from = std::max(from, 0);
        to = std::min(to, 63);
        return from > to ? 0 : (~uint64_t{0} >> (63 - (to - from))) << from;
    };
    return {half(first, last), half(first - 64, last - 64)};
}
}    // namespace

void PaintQueue::Begin(Vec2 window) {
    m_window = window;
    m_count = 0;
}

std::vector<PaintVertex>& PaintQueue::For(PaintKind kind, uint32_t texture, const Rect& pixels, int effort) {
    int firstRow = 0, lastRow = kRows - 1;
    std::array<uint64_t, 2> columns = {~uint64_t{0}, ~uint64_t{0}};
    if (m_window.x > 0) {
        const auto cell = [](float at, float size, int count) {
            return std::clamp(static_cast<int>(at / size * static_cast<float>(count)), 0, count - 1);
        };
        // Soft edges that touch don't count.
        constexpr float kTouch = 3;
        const int firstColumn = cell(pixels.x + kTouch, m_window.x, 128);
        columns =
            Bits(firstColumn, std::max(firstColumn, cell(pixels.x + pixels.width - kTouch, m_window.x, 128)));
        firstRow = cell(pixels.y + kTouch, m_window.y, kRows);
        lastRow = std::max(firstRow, cell(pixels.y + pixels.height - kTouch, m_window.y, kRows));
    }

    Batch* found = nullptr;
    // Goes back from the newest batch and keeps the earliest match. The batch that shares a cell
    // may still be the match, as new corners follow its old ones; going past it would draw the
    // thing too early.
    for (size_t i = m_count; i-- > 0;) {
        Batch& batch = *m_batches[i];
        // Grains take a look into a texture for every pixel: nobody else shall pay for that.
        const bool sameGrain = (batch.effort == 2) == (effort == 2);
        if (batch.kind == kind && batch.texture == texture && sameGrain) found = &batch;
        uint64_t common = 0;
        for (int row = firstRow; row <= lastRow; ++row)
            common |= (batch.cells[row][0] & columns[0]) | (batch.cells[row][1] & columns[1]);
        if (common != 0) break;
    }
    if (!found) {
        if (m_count == m_batches.size()) m_batches.push_back(std::make_unique<Batch>());
        found = m_batches[m_count++].get();
        found->kind = kind;
        found->texture = texture;
        found->effort = 0;
        found->vertices.clear();
        found->cells = {};
    }
    found->effort = std::max(found->effort, effort);
    for (int row = firstRow; row <= lastRow; ++row)
        for (const int half : {0, 1}) found->cells[row][half] |= columns[half];
    return found->vertices;
}
