#include "engine/core/Memory.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace engine {

// Where the processor draws, it takes and gives back much memory for each picture. But large pieces go back to the
// system at once: between them and small ones that stay, much would lie idle.
void KeepMemoryAtHand() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 256 << 10);
    mallopt(M_TRIM_THRESHOLD, 32 << 20);
#endif
}

void GiveBackMemory() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

}  // namespace engine
