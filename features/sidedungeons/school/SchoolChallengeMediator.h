#pragma once

#include "ui/Window.h"
#include "ui/widgets/BattleBoard.h"

namespace G {

struct SchoolChallengeVO;

// Who holds the passes of the school's three challenges.
class SchoolChallengeMediator : public WindowMediator<BattleBoardView> {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/ActivitySchoolChallenge/SchoolChallenge";

  SchoolChallengeMediator();

 private:
  static void AddPasses(BattleBoard& board, int nameId, const SchoolChallengeVO& challenge);

  void Show();
  void Refresh();
  void Close() { view.Close(); }
};

}  // namespace G
