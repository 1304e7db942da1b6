// What leaves the game at the player's wish: mails to the studio, pictures, news for his friends.
#pragma once

#include "gui/Answer.h"

namespace Messages {
Answer::Effect visit(std::string_view address);  ///< in the browser

enum class Mail { Report, Idea, SecretStrategy, NotLike };
void sendMail2Dev(Mail kind = Mail::Report);
void sendSaveBMD2Dev();   ///< the world that was saved last, as a picture
void showSaveAsString();  ///< the same as a text, in the console

/// Translated, with the name of the game that is played in place of "Gyrelore".
std::string sayWithOwnName(std::string_view phrase);

enum class Audience { Facebook, Twitter, DataShare };
void shareNews(Audience audience, const std::string& message = {});
inline void tweet() { shareNews(Audience::Twitter); }
void takePhoto(const std::string& caption = {});  ///< of the world alone, into the player's folder
void sendScreenshot2Discord(std::string_view webhook);
}  // namespace Messages
