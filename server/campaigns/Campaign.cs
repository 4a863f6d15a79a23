using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.conversations.campaigns;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.campaigns;

/// <summary>Matches against the computer that follow each other. Players come to the next one by winning.</summary>
internal sealed record Campaign(string Name)
{
    private static readonly Guid introduction = new("b603255c-c42a-4995-abd9-0d6f75abc1ec");
    private static readonly Guid visit = new("cb52ce9a-86f2-4840-a82a-35444d73bd23");

    /// <summary>Whether new players begin with it. Clients know that campaign by its identifier.</summary>
    public bool IntroducesPlayers { get; init; }

    /// <summary>
    /// Whether it is what visitors of a demonstration play, one after the other. Clients know that one by its identifier, too, and show it to nobody else.
    /// </summary>
    public bool IsForVisitors { get; init; }

    /// <summary>Whether its matches are puzzles, which nobody has to solve in their order.</summary>
    public bool IsOfPuzzles { get; init; }

    /// <summary>What has to be completed before it; none for what is open from the start.</summary>
    public string? After { get; init; }

    /// <summary>In gold; 0 for what nobody has to buy.</summary>
    public int Price { get; init; }

    /// <summary>What the premium edition costs, in gold; 0 if there is none. Whoever has the other one pays the difference.</summary>
    public int PremiumPrice { get; init; }

    /// <summary>What comes with it at once.</summary>
    public IReadOnlyList<Reward> PremiumPrizes { get; init; } = [];

    /// <summary>Whether its editions lie in the store, where players find all else that they buy, rather than beside the campaign.</summary>
    public bool IsInStore { get; init; }

    public string Picture { get; init; } = "";

    public IReadOnlyList<Node> Nodes { get; init; } = [];

    public Guid ID => IntroducesPlayers ? introduction : IsForVisitors ? visit : StableID.Of($"campaign {Name}");

    /// <summary>What players own who have bought it.</summary>
    public Guid ArchetypeID => StableID.Of($"archetype of campaign {Name}");

    public Guid PremiumID => StableID.Of($"premium edition of campaign {Name}");

    public string NameKey => $"campaign.{ID:n}.name";

    /// <summary>Says what the premium edition brings.</summary>
    public string PremiumKey => textOf("premium");

    /// <summary>What clients know all campaigns from.</summary>
    public Archetype ArchetypeIn(Campaigns all)
    {
        return new Archetype(ArchetypeID,
        [
            new(CardAttributes.ArchetypeID, ArchetypeID),
            new(CardAttributes.Picture, Picture),
            new(CardAttributes.Name, new LocalizableText(NameKey)),
            .. GameAttribute.IfAny(CardAttributes.Description, Price > 0 ? new LocalizableText(textOf("story")) : null),
            new(CampaignAttributes.Campaign, ID),
            .. GameAttribute.IfAny(CampaignAttributes.Before, After is { } before ? all.All.First(one => one.Name == before).ID : null),
            .. Price > 0 ? saleFor(Price) : [],
            .. GameAttribute.IfAny(CampaignAttributes.PartsInStore, IsInStore ? new[] { ArchetypeID, PremiumID } : null),
            .. GameAttribute.IfAny(CampaignAttributes.Kind, IsOfPuzzles ? "Puzzle" : null),
        ]);
    }

    /// <summary>Clients sell it where they offer the campaign itself.</summary>
    public Archetype? PremiumArchetype => PremiumPrice == 0 ? null : new Archetype(PremiumID,
    [
        new(CardAttributes.ArchetypeID, PremiumID),
        new(CardAttributes.Picture, Picture),
        new(CardAttributes.Name, new LocalizableText(NameKey)),
        new(CardAttributes.Description, new LocalizableText(PremiumKey)),
        new(CardAttributes.IsPremium, true),
        new(CampaignAttributes.Campaign, ID),
        new(
            CardAttributes.Brings,
            PremiumPrizes.OfType<ArchetypeReward>().SelectMany(static reward => reward.Rewards).ToArray()),
        .. saleFor(PremiumPrice),
    ]);

    public IEnumerable<MicroCampaignDisplayNodeData> DisplayNodes => Nodes.Select((node, i) => new MicroCampaignDisplayNodeData(
        node.ID, [new(CampaignAttributes.Campaign, ID), new(CampaignAttributes.Place, i), new(CampaignAttributes.Chapter, node.Chapter), .. node.Attributes]));

    private GameAttribute[] saleFor(int gold) =>
    [
        .. GameAttribute.IfAny(CardAttributes.ProductTags, IsInStore ? new[] { "FinalBundleProduct" } : null),
        new(CardAttributes.ProductType, "Campaigns"),
        new(CardAttributes.IsPurchasable, true),
        new(CardAttributes.MaximumNumberOfPurchases, 1),
        new(CardAttributes.Price, new[] { new GameAttribute(CardAttributes.Gold, gold) }),
    ];

    private string textOf(string what) => $"campaign.{Name.Replace(' ', '-').ToLowerInvariant()}.{what}";
}

/// <summary>A place on the way through a campaign: a match to win, or a story scene.</summary>
/// <param name="Name">That of the match, or of the scene.</param>
internal sealed record Node(string Name)
{
    /// <summary>None for a story scene.</summary>
    public OwnMatch? Match { get; init; }

    /// <summary>Who stands on the map for a story scene. None for one that opens a campaign: players see it before they see the map.</summary>
    public Belonging? Teller { get; init; }

    public int Chapter { get; init; }

    /// <summary>The picture behind its chapter; none for the usual one.</summary>
    public string? Place { get; init; }

    /// <summary>What the player gets the first time.</summary>
    public IReadOnlyList<Reward> Prizes { get; init; } = [];

    /// <summary>What players read first while the match begins.</summary>
    public IReadOnlyList<Guid> Tips { get; init; } = [];

    public Guid ID => StableID.Of($"node {Name}");

    public IEnumerable<GameAttribute> Attributes =>
    [
        .. Match is null
            ? [new(CampaignAttributes.Film, Name), new(CampaignAttributes.BeginsAtOnce, true)]
            : Match.Attributes,
        .. Teller is { } teller
            ? [new(CardAttributes.Name, new LocalizableText(TextKeys.NameOf(teller.Number))), new(CardAttributes.Picture, Pictures.Of(teller))]
            : GameAttribute.IfAny(CampaignAttributes.IsInvisible, Match is null),
        .. GameAttribute.IfAny(CampaignAttributes.Background, Place),
        .. GameAttribute.IfAny(CampaignAttributes.Tips, Tips.Count == 0 ? null : Tips.ToArray()),
        .. GameAttribute.IfAny(CampaignAttributes.Rewards, Prizes.Count == 0 ? null : Prizes.ToArray()),
    ];
}

internal sealed record Campaigns(IReadOnlyList<Campaign> All)
{
    public (Campaign Campaign, Node Node)? Find(Guid node) => find(one => one.ID == node);

    public (Campaign Campaign, Node Node)? Of(OwnMatch match) => find(one => one.Match?.Name == match.Name);

    private (Campaign Campaign, Node Node)? find(Func<Node, bool> isWanted) =>
        All.SelectMany(static campaign => campaign.Nodes.Select(node => ((Campaign, Node)?)(campaign, node))).FirstOrDefault(one => isWanted(one!.Value.Item2));
}

/// <summary>The numbers of the attributes that campaigns and their matches have.</summary>
internal static class CampaignAttributes
{
    /// <summary>The campaign that something is, or belongs to.</summary>
    public const int Campaign = 403004;

    /// <summary>Chapters come in the order of these numbers.</summary>
    public const int Chapter = 403001;

    /// <summary>Among the matches of a chapter.</summary>
    public const int Place = 403002;

    /// <summary>The picture behind it.</summary>
    public const int Background = 403000;

    public const int Match = 10210;

    public const int Rewards = 10630;

    /// <summary>The campaign that has to be completed first.</summary>
    public const int Before = 403023;

    /// <summary>Of a campaign: what the store sells of it.</summary>
    public const int PartsInStore = 40530;

    /// <summary>Of a campaign: "Puzzle", or nothing.</summary>
    public const int Kind = 404018;

    /// <summary>Whether players choose a deck of their own.</summary>
    public const int ChoosesDeck = 403003;

    /// <summary>The one that they are handed instead.</summary>
    public const int LentDeck = 404002;

    /// <summary>Whether players are asked which of the two they want.</summary>
    public const int AsksForDeck = 403029;

    public const int CanBeRepeated = 403010;

    /// <summary>Whether players get there without choosing it on the map.</summary>
    public const int BeginsAtOnce = 403013;

    public const int Film = 403014;

    /// <summary>The name of what is heard when the player chooses it.</summary>
    public const int Sound = 402104;

    public const int IsInvisible = 403016;

    /// <summary>How it looks on its screen; of a puzzle, how difficult it is.</summary>
    public const int Style = 403018;

    /// <summary>What the opponent may do that others may not.</summary>
    public const int RuleTitle = 400196;
    public const int Rule = 400198;

    /// <summary>Of a match: the tips that come before it.</summary>
    public const int Tips = 403027;

    /// <summary>Of an account: the campaigns that it has completed.</summary>
    public const int Completed = 403007;
}
