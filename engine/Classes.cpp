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

void RegisterEngineClasses() {
  Register<Animator>("Animator");
  Register<AudioListener>("AudioListener");
  Register<AudioSource>("AudioSource");
  Register<BoxCollider>("BoxCollider");
  Register<Button>("Button");
  Register<Camera>("Camera");
  Register<CameraPath>("CameraPath");
  Register<Canvas>("Canvas");
  Register<CanvasScale>("CanvasScale");
  Register<CapsuleCollider>("CapsuleCollider");
  Register<ClipPlayer>("ClipPlayer");
  Register<ColumnLayout>("ColumnLayout");
  Register<DetailSwitcher>("DetailSwitcher");
  Register<DropDown>("DropDown");
  Register<EventSystem>("EventSystem");
  Register<FadeGroup>("FadeGroup");
  Register<GridLayout>("GridLayout");
  Register<Image>("Image");
  Register<ImageEffect>("ImageEffect");
  Register<Landscape>("Landscape");
  Register<LayoutHint>("LayoutHint");
  Register<Light>("Light");
  Register<LoopList>("LoopList");
  Register<Mask>("Mask");
  Register<NavAgent>("NavAgent");
  Register<NavArea>("NavArea");
  Register<Outline>("Outline");
  Register<Particles>("Particles");
  Register<PointerTrigger>("PointerTrigger");
  Register<PathFollower>("PathFollower");
  Register<Projector>("Projector");
  Register<Raycaster>("Raycaster");
  Register<Renderer>("Renderer");
  Register<RigidBody>("RigidBody");
  Register<RouteWalker>("RouteWalker");
  Register<RowLayout>("RowLayout");
  Register<ScrollBar>("ScrollBar");
  Register<ScrollView>("ScrollView");
  Register<SizeFitter>("SizeFitter");
  Register<Slider>("Slider");
  Register<SphereCollider>("SphereCollider");
  Register<SpringBone>("SpringBone");
  Register<SecretText>("SecretText");
  Register<Text>("Text");
  Register<TextInput>("TextInput");
  Register<TextureImage>("TextureImage");
  Register<Timeline>("Timeline");
  Register<Toggle>("Toggle");
  Register<ToggleGroup>("ToggleGroup");
  Register<Trail>("Trail");
  Register<VideoPlayer>("VideoPlayer");
}

}  // namespace engine
