using System.Text.RegularExpressions;
using vantrel.match.state;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.services;
using vrk.core.zarnServer;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>The other end of a recorded match. It asks what the player does, says what it has heard, and asks the same again.</summary>
public sealed partial class ChoosingDemo : SessionProvider
{
    [Authored]
    private Text answer = null!;

    private readonly List<string> heard = [];
    private SelectionWithTargetsAndActionsRequired? question;
    private bool isAnswered;

    public override bool Initialized => true;

    public override void Write(object message)
    {
        heard.Add(describe(message));
        isAnswered |= !heard[^1].StartsWith("Declare", StringComparison.Ordinal) && !heard[^1].StartsWith("Clear", StringComparison.Ordinal);
        answer.Value = string.Join('\n', heard.TakeLast(4));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        question = Finder.TryFind(out Selection? selection) && selection.OfferMessage is SelectionWithTargetsAndActionsRequired asked ? asked : question;

        if (isAnswered && question is not null)
        {
            isAnswered = false;
            question.Counter++;
            DispatchOfflineMessage(new SequenceMessage { Msg = question }, sanitize: false);
        }
    }

    [GeneratedRegex("[0-9a-f]{8}-[0-9a-f-]{27}")]
    private static partial Regex identifiers();

    private static string describe(object message)
    {
        var match = MatchQueues.Find().GetSelectionTimeline?.Entities;
        var text = identifiers().Replace(JSON.ToJSON(message), id => match?.Find(new EntityID(id.Value))?.Composition?.TryGetOne<NameData>()?.Name ?? "…");
        return text.Replace("\"", "", StringComparison.Ordinal).Replace("{name:", "", StringComparison.Ordinal).Replace(",value:{gameID:…", " ", StringComparison.Ordinal);
    }
}
