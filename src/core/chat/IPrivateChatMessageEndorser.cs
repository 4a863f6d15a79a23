using vrk.core.account;

namespace vrk.core.chat;

/// <summary>Says with whom the player may talk, where that isn't left to them. Games need none.</summary>
public interface IPrivateChatMessageEndorser
{
    bool CanSendMessagesToAccount(AccountID account);

    bool CanSeeMessagesFromAccount(AccountID account);
}
