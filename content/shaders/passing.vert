#include "smooth.vert"
