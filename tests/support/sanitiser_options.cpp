/// What the leak checker is to pass over. Fontconfig holds its patterns by offsets, which the checker can't follow, and
/// SDL and Mesa keep some blocks to the end.
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libfontconfig.so\n"
           "leak:libSDL3.so\n"
           "leak:libEGL_mesa.so\n"
           "leak:libgallium\n"
           "leak:swrast_dri.so\n";
}

/// g++ 12's sanitiser guesses the size of a loaded library's thread-local block from its address. Where the graphics
/// driver's happens to lie 16 bytes into a page the guess is wrong, and the leak checker crashes after a test that has
/// passed. The blocks are searched for pointers without it, as is all that the loader allocates.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
