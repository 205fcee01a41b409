/*
 * Asks the allocator that is built in, the address sanitizer's or the C library's.
 */
#include "engine/base/Heap.h"

#include <malloc.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>

Heap::Use Heap::InUse() { return {__sanitizer_get_heap_size(), __sanitizer_get_current_allocated_bytes()}; }
void Heap::GiveBack() { __sanitizer_purge_allocator(); }
#else
Heap::Use Heap::InUse() {
    struct mallinfo2 heap = mallinfo2();
    // Blocks mapped on their own are in neither arena nor uordblks, so both sums add them.
    return {heap.arena + heap.hblkhd, heap.uordblks + heap.hblkhd};
}
void Heap::GiveBack() { malloc_trim(0); }
#endif
