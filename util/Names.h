#pragma once

#include "engine/Precompiled.h"

// The engine's names are written plain. A name of the client hides one of the engine.
// What is only declared here needs its own header.
namespace engine {
class Animator;
class AnimatorController;
class Asset;
class AudioClip;
class AudioSource;
class Binder;
class BoxCollider;
class Button;
class Camera;
class CameraPath;
class Canvas;
class CanvasScale;
class CapsuleCollider;
class ClipPlayer;
class Clock;
class Collider;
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
class Mesh;
class MeshModifier;
class NavAgent;
class Output;
class Particles;
class Physics;
class PointerTrigger;
class RenderTexture;
class Renderer;
class RouteWalker;
class RowLayout;
class Scene;
class Screen;
class ScrollBar;
class ScrollView;
class Sequence;
class Shader;
class SizeFitter;
class Slider;
class SphereCollider;
class Sprite;
class SpriteAtlas;
class Text;
class TextInput;
class Texture;
class TextureImage;
class Timeline;
class Toggle;
class ToggleGroup;
class Tween;
class Ui;
class UiMesh;
class UiRect;
class VideoPlayer;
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
