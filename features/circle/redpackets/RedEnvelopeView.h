#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct RedEnvelopeVO;

// One red packet of the list: closed while the player may take it, else open.
class RedEnvelopeItemView : public Component {
 public:
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeItemTemplate";

  int id = 0;
  Ref<Button> btnTake, btnDetail;
  Ref<Image> tranOpen, tranClose;
  Ref<Text> txtState, txtContent, txtOpenOwner, txtDetail, txtCloseOwner, txtBlessing;
  Ref<SceneNode> key, Content;
  Ref<SceneNode> joint;  // to the left neighbour

  void show(const RedEnvelopeVO& vo, bool needShowJoint);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowOpen(const RedEnvelopeVO& vo);
  void ShowClosed(const RedEnvelopeVO& vo);
  void ShowAsLarge();
  void ShowPaper(std::string_view colour);
};

class RedEnvelopeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeTemplate";
  Ref<Button> btnWorld, btnGuild, btnClose, btnTip, btnCloseTip;
  Ref<Toggle> tgWorld, tgGuild;
  Ref<ScrollView> scrrRedEnvelop;
  Ref<SceneNode> nothing;
  Event<int> onRedEnvelopeItemClick, onRedEnvelopeDetailClick;  // with the packet's id

  void showRedEnvelope(std::vector<Ptr<RedEnvelopeVO>> list);  // the last one first
  void refreshOne(const RedEnvelopeVO& vo);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
};

}  // namespace G
