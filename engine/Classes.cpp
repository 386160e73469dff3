#include "engine/Classes.h"

#include "engine/Button.h"
#include "engine/Camera.h"
#include "engine/Canvas.h"
#include "engine/CanvasScale.h"
#include "engine/DropDown.h"
#include "engine/EventSystem.h"
#include "engine/FadeGroup.h"
#include "engine/GridLayout.h"
#include "engine/Image.h"
#include "engine/LayoutHint.h"
#include "engine/LineLayout.h"
#include "engine/LoopList.h"
#include "engine/PointerTrigger.h"
#include "engine/Raycaster.h"
#include "engine/ScrollBar.h"
#include "engine/SizeFitter.h"
#include "engine/Slider.h"
#include "engine/Text.h"
#include "engine/TextInput.h"
#include "engine/TextureImage.h"
#include "engine/Toggle.h"
#include "engine/ToggleGroup.h"

namespace engine {

void RegisterEngineClasses() {
  Register<Button>("Button");
  Register<Camera>("Camera");
  Register<Canvas>("Canvas");
  Register<CanvasScale>("CanvasScale");
  Register<ColumnLayout>("ColumnLayout");
  Register<DropDown>("DropDown");
  Register<EventSystem>("EventSystem");
  Register<FadeGroup>("FadeGroup");
  Register<GridLayout>("GridLayout");
  Register<Image>("Image");
  Register<LayoutHint>("LayoutHint");
  Register<LoopList>("LoopList");
  Register<PointerTrigger>("PointerTrigger");
  Register<Raycaster>("Raycaster");
  Register<RowLayout>("RowLayout");
  Register<ScrollBar>("ScrollBar");
  Register<ScrollView>("ScrollView");
  Register<SizeFitter>("SizeFitter");
  Register<Slider>("Slider");
  Register<Text>("Text");
  Register<TextInput>("TextInput");
  Register<TextureImage>("TextureImage");
  Register<Toggle>("Toggle");
  Register<ToggleGroup>("ToggleGroup");
}

}  // namespace engine
