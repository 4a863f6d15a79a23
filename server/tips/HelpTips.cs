using System.Text.Json;
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.tips;

/// <summary>A tip for somebody who does something for the first time.</summary>
/// <param name="Name">Its texts are called by it.</param>
/// <param name="Event">When it comes, as clients call it.</param>
internal sealed record HelpTip(string Name, string Event)
{
    public Guid ID => StableID.Of($"tip {Name}");
}

internal sealed record HelpTips(IReadOnlyList<HelpTip> All);

/// <summary>Reads them, in lines like "home when player_enters_landing".</summary>
internal sealed class HelpTipsReader() : ContentReader<HelpTips>("story/tips.txt")
{
    protected override HelpTips Read(ContentSource source)
    {
        var tips = new List<HelpTip>();

        foreach (var line in source.Blocks.SelectMany(static block => block.Lines))
        {
            source.Check(line, () => tips.Add(line.Text.Split(" when ") is [var name, var moment]
                ? new HelpTip(name, moment)
                : throw new WordingException("A tip is written as \"name when event\".")));
        }

        return new HelpTips(tips);
    }
}

/// <summary>Asks for the tips, and for the words of the cards, which make the glossary.</summary>
internal sealed class RequestHelpTips : Request
{
    private const string dismissed = "dismissedTips";

    public static HashSet<Guid> DismissedBy(Account account) => account.Note<HashSet<Guid>>(dismissed) ?? [];

    public static void Dismiss(Account account, IEnumerable<Guid> tips) => account.SetNote(dismissed, tips);

    protected override void Answer(Session session, Account account)
    {
        var (all, words) = (session.Server.Content.Get<HelpTips>().All, session.Server.Cards.Set.Words);

        // Whoever isn't new has read them all.
        var isNew = campaigns.Progress.IsNewcomer(account, session.Server);
        session.Send(new RequestedHelpTips(
            [
                .. all.Select(static tip => new Tip(tip.ID, tip.Name, new TipEvent(tip.Event), new TipContent($"tip.{tip.Name}.title", $"tip.{tip.Name}.words", "") { Dismissable = true })),
                .. words.ExplanationKeys.Select(static key => new Tip(StableID.Of($"word {key}"), key, new TipEvent("none"), new TipContent("", key, "Words"))),
            ],
            isNew ? [.. DismissedBy(account)] : [.. all.Select(static tip => tip.ID)]));
    }
}

/// <summary>The player doesn't want to see these tips again.</summary>
internal sealed class DismissHelpTips : Request
{
    public required Guid[] Ids { get; init; }

    protected override void Answer(Session session, Account account) => RequestHelpTips.Dismiss(
        account, session.Server.Content.Get<HelpTips>().All.Select(static tip => tip.ID).Intersect(RequestHelpTips.DismissedBy(account).Union(Ids)));
}

/// <summary>The player wants to see all tips again.</summary>
internal sealed class ClearAllDismissedHelpTips : Request
{
    protected override void Answer(Session session, Account account) => RequestHelpTips.Dismiss(account, []);
}

internal sealed record RequestedHelpTips(Tip[] Tips, Guid[] DismissedTips);

/// <summary>As clients read it: its parts are JSON texts of their own.</summary>
internal sealed class Tip(Guid id, string name, TipEvent awaited, TipContent content)
{
    public Guid Id => id;

    public string Name => name;

    [JsonPropertyName("eventJSON")]
    public string Event { get; } = JsonSerializer.Serialize(awaited, Json.Options);

    [JsonPropertyName("dataJSON")]
    public string Data { get; } = JsonSerializer.Serialize(content, Json.Options);

    public string[] Flavors { get; } = [];
}

internal sealed record TipEvent(string Name);

internal sealed record TipContent(string Title, string Body, string Category)
{
    public bool Dismissable { get; init; }
}
