/*
 * Fills a battle board with those who hold the passes of the three school challenges. Opening the
 * window and each update note both end in Refresh, which builds a new board from the proxy and
 * hands it over whole, so no row of an earlier state is carried along. AddPasses appends to that
 * board, and the order of its calls is the order of the groups on screen.
 */
#include "features/sidedungeons/school/SchoolChallengeMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/DungeonPo.h"
#include "features/role/NewClanType.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SchoolChallengeProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "ui/Widgets.h"

namespace G {

SchoolChallengeMediator::SchoolChallengeMediator() : WindowMediator("SchoolChallengeMediator") {
  On(NotificationConstant::UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN, &SchoolChallengeMediator::Show);
  On(NotificationConstant::UI_ACTIVITY_SCHOOL_CHALLENGE_UPDATE, &SchoolChallengeMediator::Refresh, When::Live);
  On(NotificationConstant::UI_ACTIVITY_SCHOOL_CHALLENGE_CLOSE, &SchoolChallengeMediator::Close);
}

void SchoolChallengeMediator::Show() {
  view.Open({.path = kTemplate}, [this](BattleBoardView& board, bool fresh) {
    if (fresh) Click(board.btnClose, [this] { Close(); });
    Refresh();
  });
}

void SchoolChallengeMediator::Refresh() {
  const auto& school = *SchoolChallengeProxy::Instance();
  BattleBoard board{
      .title = Localized(70002755), .columns = BattleBoard::Columns(70002756), .none = Localized(70002757)};
  const std::string& reward = school.m_schoolFirstChallengeVO.m_reward;
  // The note names the reward if there is one; an empty reward takes a text of its own instead of
  // leaving a gap.
  board.note = reward.empty() ? Localized(70002753) : Localized(70002758, reward);
  AddPasses(board, 70002759, school.m_schoolFirstChallengeVO);
  AddPasses(board, 70002760, school.m_schoolTeacherChallengeVO);
  AddPasses(board, 70002761, school.m_schoolProfessionChallengeVO);
  view->Fill(board);
}

void SchoolChallengeMediator::AddPasses(BattleBoard& board, int nameId, const SchoolChallengeVO& challenge) {
  // The group's progress is repeated on each of its rows: a current pass of 2 and a sum of 5 end
  // the name in "2/5".
  const std::string name = Format("{0} {1}/{2}", Localized(nameId), challenge.m_currentPass(), challenge.m_passSum);
  for (const auto& pass : challenge.m_currentGradeRoleInfo) {
    const auto dungeon = Find<DungeonPo>(pass.raidId);
    // A role id of 0 marks a pass that nobody holds yet; it keeps its row, with a stock text for
    // the holder and no clan.
    const bool held = pass.roleId != 0;
    // The cells must keep the order of the columns set in Refresh. A finish time of 95 is passed
    // on as 95000, multiplied in 64 bits so that large values don't overflow, and 0 leaves the
    // cell blank.
    board.rows.push_back(
        {{name, dungeon ? std::string(dungeon->name().Text()) : "", held ? pass.name : Localized(70002762),
          held ? std::string(NewClanType::GetClanName(pass.clan).Text()) : "",
          pass.finishTime > 0 ? ShowTimeUtil::TimeCDMS(pass.finishTime * 1000LL) : ""}});
  }
}

}  // namespace G
