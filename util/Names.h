#pragma once

#include "engine/Any.h"
#include "engine/Event.h"
#include "engine/Math.h"
#include "engine/Object.h"
#include "engine/Str.h"
#include "engine/Values.h"

namespace engine {
class Asset;
class Binder;
class Camera;
class Clock;
class Component;
class Output;
class Scene;
class Screen;
class UiRect;
class World;
}  // namespace engine

// The engine's names as the client writes them: plain. A class of the client hides an engine class of its name.
// Those that are only declared here need their own header.
namespace engine::names {
using engine::Any;
using engine::Asset;
using engine::Binder;
using engine::Bounds;
using engine::Camera;
using engine::Clock;
using engine::Color;
using engine::Component;
using engine::Curve;
using engine::Delegate;
using engine::Event;
using engine::Fault;
using engine::List;
using engine::ListOf;
using engine::New;
using engine::Object;
using engine::Output;
using engine::Ptr;
using engine::Quaternion;
using engine::Rect;
using engine::Ref;
using engine::RefTo;
using engine::Row;
using engine::Scene;
using engine::SceneNode;
using engine::Screen;
using engine::Str;
using engine::UiRect;
using engine::Vector2;
using engine::Vector3;
using engine::WhenAlive;
using engine::World;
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
