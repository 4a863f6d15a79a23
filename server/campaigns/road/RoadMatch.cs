using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.matches.computer;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.solitaire;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.campaigns.road;

/// <summary>
/// A match to which the player brings a deck of their own. The opponent may have a rule of their own: a relic that lies on their side from the start.
/// </summary>
internal sealed record RoadMatch(string Name) : Encounter(Name)
{
    /// <summary>None for whoever plays like everybody else.</summary>
    public Card? Rule { get; init; }

    /// <summary>With which the player plays; none if they bring one of their own.</summary>
    public ThemeDeck? Lent { get; init; }

    /// <summary>Whether the player can bring a deck of their own all the same. They are asked.</summary>
    public bool IsForChoice { get; init; }

    /// <summary>How much of a hundred things they overlook.</summary>
    public int Overlooks { get; init; }

    /// <summary>Whether they try what could come of it, rather than playing by instinct.</summary>
    public bool Thinks { get; init; }

    public override IEnumerable<GameAttribute> Attributes =>
    [
        .. base.Attributes,
        Lent is null ? new(CampaignAttributes.ChoosesDeck, true) : new(CampaignAttributes.LentDeck, Lent.ID),
        .. GameAttribute.IfAny(CampaignAttributes.AsksForDeck, IsForChoice),
        .. GameAttribute.IfAny(CampaignAttributes.RuleTitle, Rule is null ? null : new LocalizableText(TextKeys.NameOf(Rule.Number))),
        .. GameAttribute.IfAny(CampaignAttributes.Rule, ruleKey is null ? null : new LocalizableText(ruleKey)),
    ];

    public override IEnumerable<string> OwnTexts => ruleKey is null ? base.OwnTexts : [.. base.OwnTexts, ruleKey];

    public override bool ChoosesDeck => Lent is null;

    /// <summary>What players read of the rule. A site says by its plans what it does.</summary>
    private string? ruleKey => Rule is { Kind: CardKind.Relic } ? KeyOf("rule") : null;

    public override Solitaire Solitaire(CardSet cards) => new(Setup, new Purpose("MicroCampaign") { Options = options })
    {
        Opponent = Participants.Computer(Opponent, cards.Belongings.FirstOrDefault(static one => one.Kind == BelongingKind.CardBack)) with { Words = ruleKey },
    };

    public override IPlayer MakeOpponent(ulong seed, TimeSpan thinkingTime) =>
        new Computer(Thinks ? thinkingTime : TimeSpan.Zero, seed, Overlooks) { KeepsItClose = true };

    /// <summary>Against this player, and never twice the same.</summary>
    public override MatchSetup SetupAgainst(PlayerSetup player, Random random) => Setup with { Seed = (ulong)random.NextInt64(), One = player };

    /// <summary>The same against the deck that is <see cref="Lent"/>.</summary>
    public MatchSetup SetupAgainstLent(CardSet cards, Random random) => SetupAgainst(PlayerSetup.Of(Lent!, cards), random);
}
