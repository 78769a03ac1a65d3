// Whom the leak sanitizer leaves alone, by the name of the library. What tests or the game leak is found as
// before.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libgallium\n";    // keeps a little of its own for the next picture, from Debian 13 on
}
