using System.Globalization;
using vantrel.server.campaigns.guided;
using vantrel.server.cards;
using vantrel.server.content;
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

    public static IEnumerable<KeywordTip> AllOf(LocalServer server) =>
        server.Cards.Set.Words.Keywords.Values.Select(static keyword => new KeywordTip(keyword.ID)).Distinct();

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
