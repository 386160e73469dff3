#include "engine/Classes.h"

#include "engine/Animator.h"
#include "engine/AudioSource.h"
#include "engine/Button.h"
#include "engine/Camera.h"
#include "engine/CameraPath.h"
#include "engine/Canvas.h"
#include "engine/CanvasScale.h"
#include "engine/ClipPlayer.h"
#include "engine/Collider.h"
#include "engine/DropDown.h"
#include "engine/EventSystem.h"
#include "engine/FadeGroup.h"
#include "engine/GridLayout.h"
#include "engine/Image.h"
#include "engine/LayoutHint.h"
#include "engine/LineLayout.h"
#include "engine/LoopList.h"
#include "engine/Nav.h"
#include "engine/NavAgent.h"
#include "engine/Particles.h"
#include "engine/PointerTrigger.h"
#include "engine/Raycaster.h"
#include "engine/Records.h"
#include "engine/Renderer.h"
#include "engine/RouteWalker.h"
#include "engine/ScrollBar.h"
#include "engine/SizeFitter.h"
#include "engine/Slider.h"
#include "engine/Text.h"
#include "engine/TextInput.h"
#include "engine/TextureImage.h"
#include "engine/Timeline.h"
#include "engine/Toggle.h"
#include "engine/ToggleGroup.h"
#include "engine/VideoPlayer.h"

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
  Register<LayoutHint>("LayoutHint");
  Register<Light>("Light");
  Register<LoopList>("LoopList");
  Register<Mask>("Mask");
  Register<NavAgent>("NavAgent");
  Register<NavArea>("NavArea");
  Register<Outline>("Outline");
  Register<Particles>("Particles");
  Register<PointerTrigger>("PointerTrigger");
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
