#pragma once

#include "features/bosses/trial/BossPageMediator.h"

namespace msg {
struct KvIntInt;
}

namespace G {

struct IdNumberVo;

class BossTrialNeiMenView : public BossPageView {
 public:
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialNeiMen";

  Ref<Text> ticketNum, tips2;
  Ref<Button> btnAddTicket, sweepBtn, btnComfirm, btnCloseSweep;
  Ref<SceneNode> sweepPanel, sweepDrops;

  void ShowSweepDrops(const List<msg::KvIntInt>& drops) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// The page of the bosses of the player's own school. They cost tickets, and some can be swept without a fight.
class BossTrialNeiMenMediator : public BossPageOf<BossTrialNeiMenView> {
 public:
  BossTrialNeiMenMediator();

 private:
  std::optional<IdNumberVo> Ticket() const;
  bool LacksTickets() const;
  void BindButtons() override;
  void ShowView() override;
  void SetInfo(int index) override;
  void RefreshFightTime() const;
  void OnClickFightBtn() override;
  void OnClickSweepBtn() const;
  void OnBagChanged();
  void OnSwept(const List<msg::KvIntInt>& drops);
};

}  // namespace G
