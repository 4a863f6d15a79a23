using System.Runtime.CompilerServices;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.cards;
using vantrel.match.state;
using vantrel.tips;
using vrk.core.match;

namespace vantrel.match.tips;

/// <summary>
/// Knows which of the player's cards have something on them that they don't know yet. It lives with the match: what they have read in it
/// doesn't come again in the next one.
/// </summary>
public sealed class MozHangerTipProvider : Component
{
    /// <summary>How long the player looks at a card before it explains itself, in seconds.</summary>
    private const double patience = 0.25;

    [Authored]
    private MatchMOZ zoom = null!;

    private readonly HashSet<TipData> tipsViewedThisGame = [];

    /// <summary>Asked for each card in each frame.</summary>
    private readonly ConditionalWeakTable<EntityComponent, Known> known = [];

    /// <summary>As it was in the last frame.</summary>
    private readonly List<EntityComponent> hand = [];

    private ulong handVersion;
    private TipProvider? tips;
    private AnimationMatchData match = null!;
    private IReadOnlyList<TipData> all = [];
    private TipData[] sceneTips = [];
    private EntityComponent? lookedAt;
    private double since;
    private Command? explaining;

    /// <summary>Null if there is nothing to say about it, whether the player knows that or not.</summary>
    public TipData? GetTip(EntityComponent? card)
    {
        if (card is null
            || !tips.Exists()
            || tips.CardTips.Count == 0
            || match.CurrentPhase == Phases.StartGame
            || match.Observing
            || !EntityUtil.ControlledBy(card, match.Player1Entity))
        {
            return null;
        }

        if (all != tips.CardTips)
        {
            all = tips.CardTips;
            sceneTips = [.. all.Where(static tip => tip.IsForThisScene)];
            known.Clear();
        }

        var (answer, version) = (known.GetOrCreateValue(card), card.GetAttribute(VantrelAttributes.KeywordList).Version);

        if (answer.Version != version)
        {
            (answer.Version, answer.Tip) = (version, findTip(card));
        }

        return answer.Tip;
    }

    /// <summary>Whether the player has yet to read what there is to say about a card that isn't in play.</summary>
    public bool ShouldShowHint(EntityComponent card) => EntityUtil.IsHand(card.Parent) && FirstViewOfTip(GetTip(card));

    public bool FirstViewOfTip(TipData? tip) => tip is not null && !tipsViewedThisGame.Contains(tip) && tips!.IsNews(tip);

    public void MarkTipSeen(TipData tip) => tipsViewedThisGame.Add(tip);

    protected override void OnStarted()
    {
        match = AnimationMatchData.Find();
        Finder.TryFind(out tips);
    }

    protected override void OnFrame()
    {
        followHand();
        var card = zoom.CurrentMOZTarget?.TryGetOne<EntityComponent>();

        if (card != lookedAt)
        {
            (lookedAt, since) = (card, Time.Unscaled);
        }
        else if (card is not null && Time.Unscaled - since >= patience && explaining is not { Completed: false } && ShouldShowHint(card))
        {
            CommandUtil.Execute(explaining = new MozTipScreenTakeoverCommand(card));
        }
    }

    protected override void OnDestroyed()
    {
        if (tips.Exists() && Finder.TryFind(out SessionProvider? session) && session.Initialized)
        {
            foreach (var tip in tipsViewedThisGame)
            {
                tips.Dismiss(tip, doNotShowAgain: true);
            }
        }
    }

    /// <summary>Whoever has played a card has read it, whether they looked at it in large or not.</summary>
    private void followHand()
    {
        if (match.Entities?.Player1.Hand is not { } now || now.Version == handVersion || match.Observing || !tips.Exists())
        {
            return;
        }

        foreach (var card in hand)
        {
            if (EntityUtil.IsField(card.Parent) || EntityUtil.IsStack(card.Parent) || EntityUtil.IsCard(card.Parent) || EntityUtil.IsPlayer(card.Parent))
            {
                tipsViewedThisGame.UnionWith(tips.CardTips.Where(tip => tips.IsNews(tip) && tip.AssertPredicate(card)));
            }
        }

        handVersion = now.Version;
        hand.Clear();
        hand.AddRange(now.Children);
    }

    /// <summary>By itself, since a lambda takes memory whenever its method is called, used or not.</summary>
    private TipData? findTip(EntityComponent card) => Array.Find(sceneTips, tip => tip.AssertPredicate(card));

    private sealed class Known
    {
        public ulong? Version { get; set; }

        public TipData? Tip { get; set; }
    }
}
