#include "framework/RegisterAll.h"

// One line for each folder's Register function, sorted.
void RegisterAll() {}
