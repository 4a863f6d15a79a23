using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns.guided;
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
    /// <summary>Where on the screen it stands, as clients call it; none for the usual place.</summary>
    public string? Place { get; init; }

    /// <summary>An attribute that is true of what it speaks of; none if it speaks of everything.</summary>
    public int? Condition { get; init; }

    public Guid ID => StableID.Of($"tip {Name}");

    public Tip Write() => new(
        ID,
        Name,
        new TipEvent(Event) { Data = Condition is { } attribute ? new TipEventData([new(new(attribute, [true]), "in")], null).Write() : null },
        new TipContent($"tip.{Name}.title", $"tip.{Name}.words", "") { Dismissable = true })
    {
        Flavors = Place is { } place ? [place] : [],
    };
}

internal sealed record HelpTips(IReadOnlyList<HelpTip> All);

/// <summary>
/// Explains a keyword on the first card of the player's hand that has it. The words are those that stand beside every card. Where somebody guides
/// the player, they do that.
/// </summary>
/// <param name="Keyword">As clients call it.</param>
internal sealed record KeywordTip(string Keyword)
{
    public Guid ID => StableID.Of($"keyword tip {Keyword}");

    public static IEnumerable<KeywordTip> AllOf(LocalServer server) => server.Cards.Set.Words.Keywords.Values.Select(static keyword => new KeywordTip(keyword.ID)).Distinct();

    public Tip Write(LocalServer server) => new(
        ID,
        $"DYK {Keyword}",
        new TipEvent("dyk_player_view_card")
        {
            Data = new TipEventData(
                [new(new(CardAttributes.Keywords, [Keyword]), "in")],
                [new("Playmat", "solitaireID_notIn", [.. server.Content.Get<GuidedMatches>().All.Select(static match => $"{match.ID}")])]).Write(),
        },
        new TipContent("", $"hanger.gameterms.{Keyword}.description", ""));
}

/// <summary>Reads them, in lines like "home when player_enters_landing".</summary>
internal sealed class HelpTipsReader() : ContentReader<HelpTips>("story/tips.txt")
{
    protected override HelpTips Read(ContentSource source)
    {
        var tips = new List<HelpTip>();

        foreach (var line in source.Blocks.SelectMany(static block => block.Lines))
        {
            source.Check(line, () =>
            {
                var words = line.Text.Split(' ');
                string? after(string word) => Array.IndexOf(words, word) is > 0 and var at && at + 1 < words.Length ? words[at + 1] : null;
                tips.Add(new HelpTip(words[0], after("when") ?? throw new WordingException("A tip is written as \"name when event\"."))
                {
                    Place = after("at"),
                    Condition = after("if") is not { } attribute ? null
                        : int.TryParse(attribute, CultureInfo.InvariantCulture, out var number) ? number
                        : throw new WordingException($"\"{attribute}\" is no number of an attribute."),
                });
            });
        }

        return new HelpTips(tips);
    }
}

/// <summary>Asks for the tips, and for the words of the cards, which make the glossary.</summary>
internal sealed class RequestHelpTips : Request
{
    private const string dismissed = "dismissedTips";

    /// <summary>Of all that can be dismissed.</summary>
    public static Guid[] IDsOf(LocalServer server) => [.. server.Content.Get<HelpTips>().All.Select(static tip => tip.ID), .. KeywordTip.AllOf(server).Select(static tip => tip.ID)];

    public static HashSet<Guid> DismissedBy(Account account) => account.Note<HashSet<Guid>>(dismissed) ?? [];

    public static void Dismiss(Account account, IEnumerable<Guid> tips) => account.SetNote(dismissed, tips);

    protected override void Answer(Session session, Account account)
    {
        var (all, words) = (session.Server.Content.Get<HelpTips>().All, session.Server.Cards.Set.Words);

        // Whoever isn't new has read them all.
        var isNew = campaigns.Progress.IsNewcomer(account, session.Server);
        session.Send(new RequestedHelpTips(
            [
                .. all.Select(static tip => tip.Write()),
                .. KeywordTip.AllOf(session.Server).Select(tip => tip.Write(session.Server)),
                .. words.ExplanationKeys.Select(static key => new Tip(StableID.Of($"word {key}"), key, new TipEvent("none"), new TipContent("", key, "Words"))),
            ],
            isNew ? [.. DismissedBy(account)] : IDsOf(session.Server)));
    }
}

/// <summary>The player doesn't want to see these tips again.</summary>
internal sealed class DismissHelpTips : Request
{
    public required Guid[] Ids { get; init; }

    protected override void Answer(Session session, Account account) => RequestHelpTips.Dismiss(
        account, RequestHelpTips.IDsOf(session.Server).Intersect(RequestHelpTips.DismissedBy(account).Union(Ids)));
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

    public string[] Flavors { get; init; } = [];
}

internal sealed record TipEvent(string Name)
{
    /// <summary>A <see cref="TipEventData"/>, again as a JSON text. None for a tip that is for everything of its kind.</summary>
    public string? Data { get; init; }
}

/// <param name="Predicates">One of them is enough.</param>
/// <param name="SceneQualifiers">Where it comes.</param>
internal sealed record TipEventData(TipPredicate[] Predicates, TipPlace[]? SceneQualifiers)
{
    public string Write() => JsonSerializer.Serialize(this, Json.Options);
}

internal sealed record TipPredicate(TipMask AttributeMask, string MaskOperator);

internal sealed record TipMask(int Key, object[] Values);

internal sealed record TipPlace(string Scene, string Condition, string[] Values);

internal sealed record TipContent(string Title, string Body, string Category)
{
    public bool Dismissable { get; init; }
}
