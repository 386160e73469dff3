#pragma once

#include "engine/Precompiled.h"

// The engine's names are written plain. A name of the client hides one of the engine.
// What is only declared here needs its own header.
namespace engine {
class Asset;
class Binder;
class Button;
class Camera;
class Canvas;
class CanvasScale;
class Clock;
class ColumnLayout;
class Component;
class Control;
class DropDown;
class EventSystem;
class FadeGroup;
class Font;
class Graphic;
class GridLayout;
class Image;
class Input;
class Layout;
class LayoutGroup;
class LayoutHint;
class LoopList;
class Material;
class MeshModifier;
class Output;
class PointerTrigger;
class RowLayout;
class Scene;
class Screen;
class ScrollBar;
class ScrollView;
class SizeFitter;
class Slider;
class Sprite;
class SpriteAtlas;
class Text;
class TextInput;
class Texture;
class TextureImage;
class Toggle;
class ToggleGroup;
class Ui;
class UiMesh;
class UiRect;
class World;
}  // namespace engine

namespace G {
using namespace engine;
}
namespace F {
using namespace engine;
}
namespace msg {
using namespace engine;
}
namespace Message {
using namespace engine;
}

namespace YUL2 = G;
