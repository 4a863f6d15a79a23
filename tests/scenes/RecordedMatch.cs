using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.profile;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match.messages;
using vrk.core.matchmaking.messages;
using vrk.engine.content;

namespace vantrel.scenes;

/// <summary>
/// Puts the player into a match that was played before, as it stood at some moment. <c>./serve --sent</c> writes such files.
/// </summary>
public sealed class RecordedMatch : Component
{
    /// <summary>The name of the file in "test/match".</summary>
    [Authored]
    private string file = "";

    private VRKEvent[] messages = [];

    /// <summary>Reads such a file, a message a line.</summary>
    internal static string[] Read(string file)
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        return Engine.Current.Resources.Load<RawFile>($"test/match/{file}.txt")!.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>Signs in who played the match, and lets them find it.</summary>
    internal static void Join(IEnumerable<VRKEvent> messages)
    {
        var state = messages.OfType<SequenceMessage>().Select(static message => message.Msg).OfType<SerializedGameState>().First();
        MatchQueues.Find().Clear(state.GameID!);
        var accounts = Finder.FindOrThrow<AccountProvider>();
        accounts.SetFactory(new VantrelAccount());
        accounts.Initialize(new SerializableAccount { AccountID = state.PlayerAccounts[0] });

        Finder.FindOrThrow<CurrentMatch>().MatchFound(
            new MatchFound { GameID = state.GameID, GameOptions = new(state.GameOptions) { ["gameHandler"] = "VantrelOneVsOne" } });
    }

    protected override void OnCreated()
    {
        messages = Array.ConvertAll(Read(file), static line => (VRKEvent)JSON.Deserialize(line)!);
        Join(messages);
        ((IConnectedService)Finder.FindOrThrow<CurrentMatch>()).Connect(SessionProvider.Find());
    }

    protected override void OnStarted() => StartTask(tell());

    private IEnumerator tell()
    {
        // Whoever listens has to be there.
        yield return null;
        Array.ForEach(messages, static message => SessionProvider.Find().DispatchOfflineMessage(message, sanitize: false));
    }
}
