using vantrel.match.state;
using vrk.core.account;
using vrk.core.chat;
using vrk.core.services;
using vrk.core.zarnServer;
using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Shows what the players of the match say to each other. For the rest of the match the player can choose not to hear the opponent.</summary>
public sealed class VantrelEmoteProcessor : Component
{
    [Authored]
    private PlayerSpeechBubble player1 = null!;

    [Authored]
    private PlayerSpeechBubble player2 = null!;

    /// <summary>Says what a press on the button does that calls <see cref="ToggleMute"/>.</summary>
    [Authored]
    private Text muteText = null!;

    private SessionProvider? session;

    /// <summary>Whether the opponent isn't heard.</summary>
    public bool IsMuted { get; private set; }

    public void ToggleMute()
    {
        IsMuted = !IsMuted;
        muteText.Key = IsMuted ? "emote.unmute" : "emote.mute";

        if (IsMuted)
        {
            player2.Silence();
        }
    }

    protected override void OnStarted()
    {
        if (Finder.TryFind(out session))
        {
            session.AddListener<VantrelEmote>(handleEmote);
            session.AddListener<PrivateChat>(handleChat);
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<VantrelEmote>(handleEmote);
            session.RemoveListener<PrivateChat>(handleChat);
        }
    }

    private void handleEmote(VantrelEmote message) => show(message.Player, message.Emote, message.Purpose == "Key");

    /// <summary>Some servers hand on what the opponent has sent as it is.</summary>
    private void handleChat(PrivateChat message)
    {
        if (message.Purpose is SendEmoteMessage.EMOTE_CHAT_PURPOSE_STRING or SendEmoteMessage.EMOTE_KEY_CHAT_PURPOSE_STRING)
        {
            show(message.AccountID, message.Message, message.Purpose == SendEmoteMessage.EMOTE_KEY_CHAT_PURPOSE_STRING);
        }
    }

    private void show(AccountID? player, string? emote, bool isOwnEmote)
    {
        if (!Finder.TryFind(out CurrentMatch? match) || player is null || string.IsNullOrEmpty(emote))
        {
            return;
        }

        var isOpponent = player == match.Player2AccountID;

        if (!isOpponent && player != match.Player1AccountID)
        {
            Log.Warning($"Received VantrelEmote for AccountID {player} who is currently not in the game!");
            return;
        }

        var entities = match.AnimationEntities;
        var speaker = isOpponent ? entities?.Player2.Player : entities?.Player1.Player;

        if (!(isOpponent && IsMuted) && (isOwnEmote ? EmoteUtil.FindPhrase(speaker, emote) : EmoteUtil.FindPhrase(emote)) is { } phrase)
        {
            (isOpponent ? player2 : player1).Say(phrase);
        }
    }
}
