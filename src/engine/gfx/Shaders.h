#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/ShaderValues.h"

#include <map>
#include <set>
#include <string>

class AssetFolder;
class Fingerprint;

// The programs below assets/shaders. A file holds both stages: what stands before "#vertex" belongs to both,
// "#include NAME" takes in another file. A line "#keywords A B" names switches: the program is built anew for
// each combination that is asked for, with those defined that are on. Within one file PASS tells apart what
// is drawn for different ends.
class Shaders {
public:
    struct Program {
        ProgramId id = 0;
        std::vector<uint32_t> stamps;    // of the values that it has been given, in the order of its uniforms
    };

    // A switch for all programs that know it.
    void SwitchKeyword(std::string_view keyword, bool on);

    // With the switches as they are now. A faulty file is one error line; its draws are left out.
    Program& Get(std::string_view name, int pass = 0);

    // Makes it the device's program, with a material's own values, and everybody's where it has none. Only
    // what has changed is sent. False: there is no such program, draw nothing.
    bool Use(std::string_view name, int pass, const ShaderValues& everybodys,
             const ShaderValues* own = nullptr);

    // The program that Use would take now, and everybody's values that it would read.
    void AddTo(Fingerprint& fingerprint, std::string_view name, int pass, const ShaderValues& everybodys);

private:
    struct File {
        std::string vertex, fragment;
        std::vector<std::string> keywords;
        uint32_t mask = 0, maskedAt = ~0u;       // the keywords that are on, and since which switch
        std::map<uint32_t, Program> programs;    // by pass and the keywords that are on
    };

    File& Load(std::string_view name);
    std::string ReadText(std::string_view name, int depth);

    Injected<Device> m_device;
    Injected<AssetFolder> m_assets;
    std::map<std::string, File, std::less<>> m_files;
    std::set<std::string, std::less<>> m_on;
    uint32_t m_switches = 0;    // counts changes of the line above
};
