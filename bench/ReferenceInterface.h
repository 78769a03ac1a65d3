/*
 * Builds a fixed sheet of rounded rectangles and captions once, in the constructor, and from then
 * on changes only texts. Build sends each piece through Rounded or Text, and both get their object
 * from Place, which hangs it under the sheet. Text hands back the label it made, so Build can keep
 * the changing ones in m_live, the list that Renew walks.
 */
#pragma once

#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"

#include <fmt/core.h>

#include <cmath>
#include <vector>

// The interface of the reference camp: 300 rounded rectangles and 150 labels, of which 30 get a new text in
// every frame. Places are pixels of a window of 540 x 960, y down.
class ReferenceInterface {
public:
    explicit ReferenceInterface(Services& services)
        : m_services(services), m_scene(services.Get<Scene>()), m_sheet(m_scene.MakeHidden("Interface")) {
        m_sheet.Add<Rectangle>();
        m_sheet.Add<Canvas>();
        Build();
        m_sheet.SetActive(true);
    }

    // m_live holds the five labels of the top bar first and then the 25 with a plus sign, so the
    // index picks the prefix. In frame 1 label 5 reads 7 + 655, that is "+662"; the 7 per frame
    // makes each text differ from the one before.
    void Renew(int frame) {
        for (size_t i = 0; i < m_live.size(); ++i)
            m_live[i]->SetText(fmt::format("{}{}", i < 5 ? "" : "+", frame * 7 + i * 131));
    }

private:
    static constexpr const char *kRim = "#291C17", *kPlate = "#5C402E", *kPaper = "#EDD9B3",
                                *kCopper = "#DE7D38", *kGreen = "#73AD47", *kInk = "#33211A",
                                *kWhite = "#FFFAEB", *kLight = "#8A7261";

    Rectangle& Place(float x, float y, float width, float height) {
        Rectangle& rectangle = m_scene.Make("", &m_sheet).Add<Rectangle>();
        // Pivot and anchors sit at the top left of a space whose y runs up, so y is negated.
        // Lengths are doubled here, and radii and text sizes likewise: Place(6, 64, 56, 56) gives
        // a place of (12, -128) and a size of 112.
        rectangle.SetPivot({0, 1});
        rectangle.SetAnchors({0, 1}, {0, 1});
        rectangle.SetExtraSize(Vec2(width, height) * 2.0f);
        rectangle.SetPlace(Vec2(x, -y) * 2.0f);
        return rectangle;
    }
    void Rounded(float x, float y, float width, float height, float radius, const std::string& color) {
        std::string error;
        const Json look = Json::Object({{"radius", radius * 2}, {"fill", color}});
        Place(x, y, width, height)
            .GetObject()
            .Add<Shape>()
            .SetStyle(m_services.Get<Styles>().DescribeShape(look, error));
    }
    Label& Text(float x, float y, float width, float height, float size, const std::string& text,
                const char* color) {
        Label& label = Place(x, y, width, height).GetObject().Add<Label>();
        label.SetStyle("caption");
        label.SetSizes(size * 2, size * 2);
        label.SetAlign(TextAlign::Center, TextLevel::Middle);
        label.SetColor(*m_services.Get<Styles>().FindColor(color));
        label.SetText(text);
        return label;
    }

    // The loop counts carry the stated load: 1 + 5 * 3 + 10 * 3 + 2 + 7 * 2 + 34 * 7 = 300
    // rectangles from Rounded, and 5 + 25 + 10 + 1 + 7 + 34 * 3 = 150 labels.
    void Build() {
        Rounded(0, -12, 540, 60, 12, kRim);
        for (int i = 0; i < 5; ++i) {
            const float x = 6 + i * 106.0f;
            Rounded(x, 8, 102, 32, 16, kInk);
            Rounded(x + 2, 10, 98, 28, 14, kPlate);
            Rounded(x + 5, 13, 22, 22, 11, kCopper);
            m_live.push_back(&Text(x + 28, 10, 70, 28, 14, "0", kWhite));
        }
        for (int i = 0; i < 25; ++i)
            m_live.push_back(&Text(70 + (i % 5) * 84.0f, 80 + (i / 5) * 72.0f, 70, 20, 14, "+0", kWhite));
        for (int i = 0; i < 10; ++i) {
            const float x = i < 5 ? 6 : 478, y = 64 + (i % 5) * 72.0f;
            Rounded(x, y, 56, 56, 16, kRim);
            Rounded(x + 3, y + 3, 50, 46, 13, i % 2 ? kCopper : kGreen);
            Rounded(x + 38, y - 4, 20, 20, 10, "#CC3329");
            constexpr const char* kNames[] = {"Tribe", "Shop", "Quest", "Relic", "Map"};
            Text(x, y + 16, 56, 20, 12, kNames[i % 5], kWhite);
        }
        // Ends at 980, 20 below the window, so the lower corners with their radius of 20 are out
        // of sight.
        Rounded(0, 440, 540, 540, 20, kRim);
        Rounded(4, 444, 532, 540, 17, kPlate);
        Text(0, 448, 540, 28, 20, "Storage", kWhite);
        for (int i = 0; i < 7; ++i) {
            const float x = 10 + i * 75.0f;
            Rounded(x, 480, 70, 30, 10, kRim);
            Rounded(x + 2, 482, 66, 26, 8, i == 0 ? kCopper : kLight);
            constexpr const char* kTabs[] = {"Ores", "Bars", "Goods", "Gems", "Runes", "Keys", "All"};
            Text(x, 480, 70, 30, 12, kTabs[i], kWhite);
        }
        for (int i = 0; i < 34; ++i) {
            const float x = 10 + (i % 5) * 105.0f, y = 516 + (i / 5) * 63.0f;
            Rounded(x, y + 2, 100, 58, 10, kRim);
            Rounded(x, y, 100, 57, 10, kPaper);
            Rounded(x + 4, y + 4, 36, 36, 8, kLight);
            Rounded(x + 10, y + 10, 24, 24, 12, i % 3 == 0 ? "#D9A261" : i % 3 == 1 ? "#61D98A" : "#6172D9");
            Rounded(x + 4, y + 44, 92, 9, 4, kRim);
            // The product is taken modulo 78 before 12 is added, so the bar is 12 to 89 wide and
            // stays inside its trough of 92; i = 3 gives 33 + 12 = 45.
            Rounded(x + 5, y + 45, static_cast<float>(12 + i * 37 % 78), 7, 3, kGreen);
            Rounded(x + 26, y + 28, 17, 14, 5, kCopper);
            Text(x + 41, y + 4, 57, 14, 11, fmt::format("Ore {}", i + 1), kInk);
            Text(x + 40, y + 19, 58, 20, 14, fmt::format("{}.{}K", i * 71 % 100 + 1, i % 10), kInk);
            Text(x + 26, y + 28, 17, 14, 10, fmt::format("{}", i % 9 + 1), kWhite);
        }
    }

    Services& m_services;
    Scene& m_scene;
    Object& m_sheet;
    std::vector<Label*> m_live;
};
