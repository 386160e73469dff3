#pragma once

namespace G {

// A buff on a character as the server last reported it, kept for each battle controller that the character gets.
struct ServerBuffVo {
  int buffUid = 0, bufftid = 0;  // of this buff, and of its template
  int leftTime = 0;              // seconds
  int stack = 0, param = 0, skillLv = 0;
  float reportTime = 0;  // the real time at which that much was left
};

}  // namespace G
