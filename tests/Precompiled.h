#pragma once

#include <gtest/gtest.h>

#include "engine/Precompiled.h"
