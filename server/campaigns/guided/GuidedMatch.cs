using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.matches.computer;
using vantrel.server.matches.live;
using vantrel.server.matches.solitaire;
using vantrel.server.matches.telling;

namespace vantrel.server.campaigns.guided;

/// <summary>A match through which somebody guides the player, step by step.</summary>
/// <param name="Name">In its file.</param>
internal sealed record GuidedMatch(string Name) : Encounter(Name)
{
    /// <summary>How much of a hundred things the computer overlooks.</summary>
    public int Overlooks { get; init; }

    /// <summary>Whether the computer attacks with everybody, whatever comes of it.</summary>
    public bool Attacks { get; init; }

    /// <summary>Whether it blocks whomever it can.</summary>
    public bool Blocks { get; init; }

    /// <summary>In the order in which they come.</summary>
    public IReadOnlyList<Step> Steps { get; init; } = [];

    /// <summary>What is said at first to whoever has lost this match before.</summary>
    public Words? AfterLoss { get; init; }

    /// <summary>Whether players know the keyword afterwards: the guide has said what it means, or has shown them a card with it.</summary>
    public bool Explains(Keyword keyword) => Steps.Any(step =>
        step.Read.Append(step.Say).Any(said => said?.Text.Contains($"<b>{keyword.Name}</b>", StringComparison.Ordinal) == true)
        || step.Shown?.Card.Card?.Keywords.Contains(keyword) == true);

    public override Solitaire Solitaire(CardSet cards) =>
        new(Setup, new Purpose("MicroCampaign") { Options = new Dictionary<string, string>(options) { ["ShowTutorialHangers"] = "true" } })
        {
            Opponent = Participants.Computer(Opponent, cards.Belongings.FirstOrDefault(static one => one.Kind == BelongingKind.CardBack),
                cards.Belongings.FirstOrDefault(one => one.Kind == BelongingKind.Totem && one.Colors.Intersect(Opponent.Colors).Any())),
        };

    public override IPlayer MakeOpponent(ulong seed, TimeSpan thinkingTime) =>
        new Habit(new Computer(TimeSpan.Zero, seed, Overlooks) { LetsItselfBeKilled = true }, Attacks, Blocks);

    public override Guide MakeGuide(Account player, CardSet cards) =>
        new(this, Pictures.Of(cards.Guide), LossOf.Has(player, this));
}

/// <summary>Something that the guide says.</summary>
/// <param name="Key">By which clients find it in the player's language.</param>
/// <param name="Text">In English.</param>
internal sealed record Words(string Key, string Text);
