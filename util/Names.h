#pragma once

#include "engine/Object.h"
#include "engine/Str.h"
#include "engine/Values.h"

// The engine's names as the client writes them: plain. A class of the client hides an engine class of its name.
namespace engine::names {
using engine::Fault;
using engine::List;
using engine::New;
using engine::Object;
using engine::Ptr;
using engine::Ref;
using engine::RefTo;
using engine::Row;
using engine::Str;
}  // namespace engine::names

namespace G {
using namespace engine::names;
}
namespace F {
using namespace engine::names;
}
namespace msg {
using namespace engine::names;
}
namespace Message {
using namespace engine::names;
}

namespace YUL2 = G;
