#include "Census.h"

#include "engine/scene/SceneParts.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>
#include <mutex>
#include <typeinfo>
#include <unordered_map>
#include <utility>

// Of the address sanitizer: calls both from then on, for good.
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*onMade)(const volatile void*, size_t),
                                                         void (*onFreed)(const volatile void*));
// Where this program begins and ends in memory.
extern "C" const char __executable_start, _end;

namespace {
struct Heap {
    std::mutex mutex;
    std::unordered_map<const volatile void*, size_t> blocks;    // with their sizes
    bool isWatched = false;
};
Heap& TheHeap() {
    static Heap& heap = *new Heap;    // threads free memory to the very end
    return heap;
}

// What the heap's own list allocates isn't listed.
thread_local bool isListing = false;

template <class Deed>
void WithHeap(Deed deed) {
    if (std::exchange(isListing, true)) return;
    {
        const std::lock_guard lock(TheHeap().mutex);
        if (TheHeap().isWatched) deed(TheHeap().blocks);
    }
    isListing = false;
}

void HandleMade(const volatile void* block, size_t size) {
    WithHeap([&](auto& blocks) { blocks.emplace(block, size); });
}
void HandleFreed(const volatile void* block) {
    WithHeap([&](auto& blocks) { blocks.erase(block); });
}

bool IsOurs(const void* address) {
    return address >= &__executable_start && address < &_end &&
           reinterpret_cast<uintptr_t>(address) % alignof(void*) == 0;
}

// What looks like a table may be anything, and what stands before it isn't ours to read.
[[gnu::no_sanitize_address]] const void* Word(const void* place, int index = 0) {
    return static_cast<const void* const*>(place)[index];
}

// Whether a type's description stands there: it begins with the table of one of three classes.
bool IsType(const void* place) {
    struct Plain {
        virtual ~Plain() = default;
    };
    struct Derived : Plain {};
    struct Other {
        virtual ~Other() = default;
    };
    struct Mixed : Plain, Other {};
    static const void* const kKinds[] = {Word(&typeid(Plain)), Word(&typeid(Derived)), Word(&typeid(Mixed))};
    if (!IsOurs(place)) return false;
    for (const void* kind : kKinds)
        if (Word(place) == kind) return true;
    return false;
}

// In front of an object's table of functions stand its type and the way to its beginning, which is 0.
const std::type_info* TypeOf(const void* object) {
    const void* table = Word(object);
    if (!IsOurs(table) || Word(table, -2) || !IsType(Word(table, -1))) return nullptr;
    return static_cast<const std::type_info*>(Word(table, -1));
}

std::string NameOf(const std::type_info& type) {
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    std::string_view shown = name ? name.get() : type.name();
    if (shown.starts_with("std::_Sp_counted")) {
        shown.remove_prefix(shown.find('<') + 1);
        shown = shown.substr(0, shown.rfind(", std::allocator<"));
    }
    return std::string(shown);
}
// What std::make_shared has made lies behind a block that counts its pointers. Once only weak ones are left
// it has died, and a routine that is over only waits until its handle is dropped.
bool HasEnded(const void* block, const std::type_info& type) {
    using Block = std::_Sp_counted_base<>;
    const std::string_view name = type.name();
    if (name.find("_Sp_counted") == name.npos) return false;
    Block* shared = const_cast<Block*>(static_cast<const Block*>(block));
    if (shared->_M_get_use_count() == 0) return true;
    return name.find("RunningRoutine") != name.npos &&
           static_cast<RunningRoutine*>(shared->_M_get_deleter(typeid(std::_Sp_make_shared_tag)))->isOver;
}
}    // namespace

Census::Census() {
    TheHeap();    // before anybody else may ask for it
    static const bool isListening = __sanitizer_install_malloc_and_free_hooks(HandleMade, HandleFreed) != 0;
    if (!isListening) std::abort();
    const std::lock_guard lock(TheHeap().mutex);
    TheHeap().isWatched = true;
}

Census::~Census() {
    isListing = true;
    {
        const std::lock_guard lock(TheHeap().mutex);
        TheHeap().isWatched = false;
        TheHeap().blocks.clear();
    }
    isListing = false;
}

Census::Counts Census::Count() const {
    std::unordered_map<const std::type_info*, int> counts;
    WithHeap([&](const auto& blocks) {
        for (const auto& [block, size] : blocks) {
            const void* object = const_cast<const void*>(block);
            const std::type_info* type = size < sizeof(void*) ? nullptr : TypeOf(object);
            if (type && !HasEnded(object, *type)) ++counts[type];
        }
    });
    Counts named;
    for (const auto& [type, count] : counts) named[NameOf(*type)] += count;
    return named;
}
