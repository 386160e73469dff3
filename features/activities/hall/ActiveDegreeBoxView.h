#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
struct ActiveDegreeBoxVO;

// The button of one live-point box. A tap takes the box if it is ready, and else shows what is in it.
class ActiveDegreeBoxView : public Component {
 public:
  Ref<Button> btn;
  Ref<ExtendImage> bg, icon;
  Ref<Text> txtActiveDegree;
  Ref<Image> imgReceived;
  Ref<SceneNode> effectRoot, redPoint;
  Ref<SceneNode> effect;  // the flowing light; none until it has loaded
  std::string iconPic;

  void setData(const Ptr<ActiveDegreeBoxVO>& vo);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  bool IsReady() const;
  void setBoxState();
  void onBoxClick() const;
  void delayLoadEffect();
  void loadNotifyEffect();
  void PlaceEffect(const Ref<SceneNode>& loaded);

  Ptr<ActiveDegreeBoxVO> data;
  bool effectLoading = false;
};

}  // namespace G
