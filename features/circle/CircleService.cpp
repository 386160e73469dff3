/*
 * Pairs an action's field names with the given values and posts them as a form to the action's
 * address.
 */
#include "features/circle/CircleService.h"

#include "features/circle/CircleProxy.h"
#include "net/HttpUtility.h"
#include "util/Text.h"

namespace G {

void CircleService::Post(const Action& action, const std::vector<Value>& values, Reply success, Delegate<> failed) {
  Web::Pairs form;
  // The form's size so far is the index of the next value; at raises when there are fewer values
  // than fields.
  text::EachPiece(action.fields, ' ',
                  [&](std::string_view field) { form.emplace_back(field, values.at(form.size()).text); });
  HttpUtility::Instance()->sendHttpPostRequest(CircleProxy::getCircleUrl(action.name), std::move(form), success,
                                               [failed](const std::string&) { failed(); });
}

}  // namespace G
