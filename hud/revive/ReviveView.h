#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct OpenSystemPo;
struct RelivePo;

// Tells the fallen hero who did it, and offers the ways back and ways to grow stronger.
class ReviveView : public BaseUIView {
 public:
  static constexpr char kPath[] = "UI/Revive/ReviveView";
  using Choose = std::function<void(int id)>;

  Ref<Text> m_killer, m_reliveTip, m_curSceneReviveCount;
  Ref<SceneNode> m_btnParent, btnRoot;
  Ref<Button> m_btnClose;

  void RemoveWays();
  // Without `choose` it can't be pressed yet.
  Ref<SceneNode> AddWay(const RelivePo& way, const Choose& choose);
  void ShowPrice(const Ref<SceneNode>& way, int price) const;  // in place of its name
  static void ShowLabel(const Ref<SceneNode>& way, std::string_view label);
  static void ShowReady(const Ref<SceneNode>& button, const RelivePo& way);
  static void EnableWay(const Ref<SceneNode>& way, const Choose& choose);

  void ShowRecommendations(const std::vector<Row<OpenSystemPo>>& features, const Choose& openWindow) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static constexpr char kButtonAtlas[] = "DynamicBtn";
  static const char* ReadySprite(const RelivePo& way);

  void OnClickJNLP();
  void OnClickLSPY();
  void OnClickZBDZ();
  void OnClickWYBQ();

  Ref<SceneNode> content, reviveObj, btnRecommendTemplate;
  Ref<Text> txtTitle, txtStronger;
  std::vector<Ref<SceneNode>> m_buttonList;
};

}  // namespace G
