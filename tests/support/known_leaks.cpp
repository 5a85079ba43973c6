/// What the leak checker is to pass over. Fontconfig holds its patterns by offsets, which the checker can't follow, and
/// Mesa's software driver keeps empty blocks.
extern "C" const char* __lsan_default_suppressions() { return "leak:libfontconfig.so\nleak:swrast_dri.so\n"; }
