#pragma once

namespace G {

// A buff that a character appears with, kept until its battle controller is there.
struct ServerBuffVo {
  int buffUid = 0, bufftid = 0;  // of this buff, and of its template
  int stack = 0, param = 0;
  int leftTime = 0;  // seconds
  int skillLv = 0;
};

}  // namespace G
