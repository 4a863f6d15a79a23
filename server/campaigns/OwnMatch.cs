using vantrel.server.accounts;
using vantrel.server.campaigns.guided;
using vantrel.server.campaigns.puzzles;
using vantrel.server.campaigns.road;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.matches.computer;
using vantrel.server.matches.records;
using vantrel.server.matches.solitaire;
using vantrel.server.matches.state;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.campaigns;

/// <summary>A match that the content describes, which players can play by its name or its identifier.</summary>
internal abstract record OwnMatch(string Name)
{
    /// <summary>By which clients ask for it.</summary>
    public Guid ID => StableID.Of($"match {Name}");

    /// <summary>The player has the first side. Its seed is that of the match, so it always goes the same way.</summary>
    public required MatchSetup Setup { get; init; }

    /// <summary>What clients are told, so that they can ask for it once more.</summary>
    protected Dictionary<string, string> options =>
        new() { ["SolitaireID"] = $"{ID}", ["RetryCommand"] = new VantrelRequestSinglePlayerMatch { SolitaireID = ID }.Write() };

    /// <summary>Whether players choose a deck of their own for it.</summary>
    public virtual bool ChoosesDeck => false;

    /// <summary>What clients know of it where it stands in a campaign.</summary>
    public virtual IEnumerable<GameAttribute> Attributes => [new(CampaignAttributes.Match, ID)];

    /// <summary>For whoever plays it.</summary>
    public abstract Solitaire Solitaire(CardSet cards);

    /// <param name="seed">Of their chances.</param>
    /// <param name="thinkingTime">For each decision, if they think at all.</param>
    public abstract IPlayer MakeOpponent(ulong seed, TimeSpan thinkingTime);

    /// <summary>How the match begins for somebody who has chosen a deck for it.</summary>
    public virtual MatchSetup SetupAgainst(PlayerSetup player, Random random) => Setup;

    /// <summary>None if the player has to find their way alone.</summary>
    public virtual Guide? MakeGuide(Account player, CardSet cards) => null;
}

internal sealed record OwnMatches(IReadOnlyList<OwnMatch> All)
{
    public OwnMatch? Find(Guid id) => All.FirstOrDefault(match => match.ID == id);

    public OwnMatch? Named(string name) => All.FirstOrDefault(match => match.Name == name);

    /// <summary>The one that is played; none for most.</summary>
    public OwnMatch? Of(Game game) =>
        game.For.Options.GetValueOrDefault("SolitaireID") is { } id && Guid.TryParse(id, out var solitaire) ? Find(solitaire) : null;
}

internal sealed class OwnMatchesReader : ContentReader<OwnMatches>
{
    protected override OwnMatches Read(ContentSource source) =>
        new([.. source.Get<GuidedMatches>().All, .. source.Get<RoadMatches>().All, .. source.Get<Puzzles>().All]);
}

/// <summary>Everybody can ask for one by its identifier. A win brings something only to those who have come that far in its campaign.</summary>
internal sealed class OwnSolitaires : Solitaires
{
    public override Solitaire? Find(LocalServer server, Account account, VantrelRequestSinglePlayerMatch request) =>
        server.Content.Get<OwnMatches>().Find(request.SolitaireID)?.Solitaire(server.Cards.Set);
}
