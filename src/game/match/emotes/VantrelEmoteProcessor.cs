using System.Collections;
using vantrel.context;
using vantrel.localization;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.chat;
using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>
/// Shows what players say to each other, for each of them one thing after the other. For the rest of the match the player can choose not
/// to hear the opponent. Screens where emotes are chosen have one too, which lets the player hear them.
/// </summary>
public sealed class VantrelEmoteProcessor : Component
{
    /// <summary>Of the context object with the <see cref="MutedContext"/>.</summary>
    public const string ContextName = "MutedContext";

    private readonly MutedContext muted = new();
    private readonly Queue<PlayerEmote>[] waiting = [[], []];

    [Authored]
    private PlayerSpeechCoordinator speech = null!;

    /// <summary>Says what a press on the button does that calls <see cref="ToggleMute"/>.</summary>
    [Authored]
    private Text? muteText;

    private SessionProvider? session;

    public void ToggleMute()
    {
        muted.IsMuted = !muted.IsMuted;

        if (muteText.Exists())
        {
            muteText.Key = muted.IsMuted ? "emote.unmute" : "emote.mute";
        }

        if (muted.IsMuted)
        {
            speech.CloseSpeech(SpeechSource.Player2, speech.CurrentSpeech(SpeechSource.Player2));
        }
    }

    /// <summary>Lets the player hear an emote, and nobody else.</summary>
    /// <param name="emote">The key of a text.</param>
    public void HandlePreviewEmote(string? emote)
    {
        if (!string.IsNullOrEmpty(emote) && L.TryLocalize(emote, out var phrase))
        {
            waiting[(int)SpeechSource.Player1].Enqueue(new PlayerEmote(phrase, findEmote(emote)));
        }
    }

    protected override void OnCreated() => ContextObjectUtil.CreateContextObject(ContextName).Add(muted);

    protected override void OnStarted()
    {
        if (Finder.TryFind(out session))
        {
            session.AddListener<VantrelEmote>(handleEmote);
            session.AddListener<PrivateChat>(handleChat);
        }
    }

    protected override void OnFrame()
    {
        show(SpeechSource.Player1);
        show(SpeechSource.Player2);
    }

    /// <summary>What is said while nobody could see it isn't made up for later.</summary>
    protected override void OnDisabled()
    {
        foreach (var queue in waiting)
        {
            queue.Clear();
        }
    }

    protected override void OnDestroyed()
    {
        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);

        if (session.Exists())
        {
            session.RemoveListener<VantrelEmote>(handleEmote);
            session.RemoveListener<PrivateChat>(handleChat);
        }
    }

    private void show(SpeechSource player)
    {
        if (waiting[(int)player].Count > 0 && !speech.IsSpeechActive(player) && waiting[(int)player].Dequeue() is var emote
            && !(muted.IsMuted && player == SpeechSource.Player2))
        {
            StartTask(say(player, emote));
        }
    }

    private IEnumerator say(SpeechSource player, PlayerEmote emote)
    {
        speech.StartSpeech(player, emote.EmoteMessage, emote.EmoteData);
        yield return Pause.Seconds(ReadingTime.Of(emote.EmoteMessage));
        speech.CloseSpeech(player, emote.EmoteMessage);
    }

    private void handleEmote(VantrelEmote message) => receive(message.Player, message.Emote, message.Purpose == "Key");

    /// <summary>Some servers hand on what the opponent has sent as it is.</summary>
    private void handleChat(PrivateChat message)
    {
        if (message.Purpose is SendEmoteMessage.EMOTE_CHAT_PURPOSE_STRING or SendEmoteMessage.EMOTE_KEY_CHAT_PURPOSE_STRING)
        {
            receive(message.AccountID, message.Message, message.Purpose == SendEmoteMessage.EMOTE_KEY_CHAT_PURPOSE_STRING);
        }
    }

    private void receive(AccountID? player, string? emote, bool isOwnEmote)
    {
        if (!ActiveAndEnabled || !Finder.TryFind(out CurrentMatch? match) || player is null || string.IsNullOrEmpty(emote))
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

        if ((isOwnEmote ? EmoteUtil.FindKey(speaker, emote) : emote) is { } key && EmoteUtil.FindPhrase(key) is { } phrase)
        {
            waiting[isOpponent ? 1 : 0].Enqueue(new PlayerEmote(phrase, findEmote(key)));
        }
    }

    private static DataComposition? findEmote(string key) => Finder.TryFind(out EmotesDataProvider? emotes) ? emotes.GetEmoteForLocKey(key)?.Composition : null;

    /// <param name="EmoteMessage">In the language of whoever reads it.</param>
    /// <param name="EmoteData">The emote that says it; null if there is none.</param>
    private readonly record struct PlayerEmote(string EmoteMessage, DataComposition? EmoteData);
}
