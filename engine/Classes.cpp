/*
 * Registers the engine's component classes, one call per class. The engine's constructor runs this
 * before it starts the clock and sets the screen. Nothing is created here; the class itself is all
 * that each call passes on.
 */
#include "engine/Classes.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/draw/ImageEffect.h"
#include "engine/draw/Landscape.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/CameraPath.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Particles.h"
#include "engine/motion/RouteWalker.h"
#include "engine/motion/Timeline.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/Nav.h"
#include "engine/space/NavAgent.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/DropDown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/SecretText.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

// One engine can be built after another is gone, so in one process this may run more than once,
// and registering the same class again has to be harmless.
void RegisterEngineClasses() {
  Register<Animator>();
  // AudioListener has no header of its own name above; it comes in through one of the others. The
  // same goes for ColumnLayout, Light, Mask and RigidBody, so an include that looks unused may
  // still be needed here.
  Register<AudioListener>();
  Register<AudioSource>();
  Register<BoxCollider>();
  Register<Button>();
  Register<Camera>();
  Register<CameraPath>();
  // A class also names its fields: Canvas::Fields gives the Binder "sortingOrder" and "camera",
  // the latter for the member camera_, so a member can be renamed without touching its bound name.
  Register<Canvas>();
  Register<CanvasScale>();
  Register<CapsuleCollider>();
  Register<ClipPlayer>();
  Register<ColumnLayout>();
  Register<DetailSwitcher>();
  Register<DropDown>();
  Register<EventSystem>();
  Register<FadeGroup>();
  Register<GridLayout>();
  Register<Image>();
  Register<ImageEffect>();
  Register<Landscape>();
  Register<LayoutHint>();
  Register<Light>();
  Register<LoopList>();
  Register<Mask>();
  Register<NavAgent>();
  Register<NavArea>();
  Register<Outline>();
  Register<Particles>();
  Register<PointerTrigger>();
  Register<PathFollower>();
  Register<Projector>();
  Register<Raycaster>();
  Register<Renderer>();
  Register<RigidBody>();
  Register<RouteWalker>();
  Register<RowLayout>();
  Register<ScrollBar>();
  Register<ScrollView>();
  Register<SizeFitter>();
  Register<Slider>();
  Register<SphereCollider>();
  Register<SpringBone>();
  Register<SecretText>();
  Register<Text>();
  Register<TextInput>();
  Register<TextureImage>();
  Register<Timeline>();
  Register<Toggle>();
  Register<ToggleGroup>();
  Register<Trail>();
  Register<VideoPlayer>();
}

}  // namespace engine
