/*
 * Declares the window that breaks one red packet down by person, with the pieces it is made of.
 * The same pair of name and amount serves the fixed places and the rows of the list, so both are
 * written by one method. A note brings the data to the mediator, which opens the view and passes
 * them to showDetail.
 */
#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
struct PersonMoney;
struct RedEnvelopDetailVo;
struct RedEnvelopeAward;

// Somebody's name, and an amount with its icon.
struct RedEnvelopeShare {
  Ref<Text> name, value;
  Ref<ExtendImage> icon;
  void Show(const PersonMoney& person, const RedEnvelopeAward& award, int currency) const;
};

struct RedEnvelopeDetailItem : Component {
  static constexpr char kTemplate[] = "UI/RedEnvelope/DetailItemTemplate";

  // Isn't a component, so its holder has to bind its parts.
  RedEnvelopeShare share;
  void Fields(Binder& b) override;
};

class RedEnvelopeDetailView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeDetailTemplate";
  RedEnvelopeShare owner, best, worst;
  Ref<Text> txtKey, txtK;
  Ref<SceneNode> keyBG;
  Ref<ScrollView> scrrPlayers;
  Ref<Button> btnClose;

  void showDetail(const RedEnvelopDetailVo& vo);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowTakers(const std::vector<PersonMoney>& takers, const RedEnvelopeAward& award);
};

// Shows who got what out of one red packet.
class RedEnvelopeDetailMediator : public WindowMediator<RedEnvelopeDetailView> {
 public:
  RedEnvelopeDetailMediator();

 private:
  void Show(const Ptr<RedEnvelopDetailVo>& vo);
};

}  // namespace G
