using vantrel.cards.archetypes;
using vantrel.match.flow;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.services;
using vrk.core.zarnServer;

namespace vantrel.match.tests.flow;

/// <summary>A real match against the local server, on a board that shows nothing.</summary>
public sealed class WholeMatchTests : IDisposable
{
    private readonly SignedInGame game = new();

    public WholeMatchTests()
    {
        game.Write("scenes/Playmat", "<Scene><Object tag='FastFind'><AnimationMatchData/></Object></Scene>");
        game.Engine.Scenes.Load("Playmat");
        game.Engine.Scenes.Load("PlaymatListeners", LoadMode.Additive);
        game.RunFrames(2);
    }

    public void Dispose() => game.Dispose();

    /// <summary>What the player has seen in the end is what has happened.</summary>
    [Fact]
    public void Match_RunsThroughBothCopies()
    {
        var (match, selection, chance) = (Finder.FindOrThrow<CurrentMatch>(), Selection.Get(), new Random(7));
        SessionProvider.Find().Write(SessionProvider.GenerateSimpleMessage("VantrelRequestSinglePlayerDemoMatch"));

        while (match.EndMsg is null)
        {
            game.WaitForThreads(() => selection.CurrentOffer is not null || match.EndMsg is not null, HeadlessGame.FrameTime);

            if (selection.CurrentOffer is { } offer)
            {
                choose(offer, chance);
            }
        }

        game.WaitForThreads(() => !Finder.FindOrThrow<MatchCommandQueue>().Active, HeadlessGame.FrameTime);
        var actual = MatchQueues.Find().GetSelectionTimeline!;
        Assert.InRange(match.AnimationEntities!.All.Count, 40, 1000);
        Assert.Equal(describe(actual.Entities!), describe(match.AnimationEntities));
        Assert.Equal(actual.ActivePlayer, AnimationMatchData.Find().ActivePlayer.Value);
    }

    private static IEnumerable<string> describe(VantrelEntities match) => match.All.Values
        .Where(static entity => entity.Introduced)
        .Select(static entity => $"{entity.EntityID} {nameOf(entity)} in {nameOf(entity.Parent)}: {string.Join(", ", numbersOf(entity))}")
        .Order();

    private static string? nameOf(EntityComponent? entity) => entity?.GetAttribute(VantrelAttributes.Name).Value?.ID;

    private static IEnumerable<string> numbersOf(EntityComponent entity) => entity
        .Where(static attribute => attribute.ObjectValue is int and not 0)
        .OrderBy(static attribute => attribute.Name)
        .Select(static attribute => $"{attribute.Name} {attribute.ObjectValue}");

    /// <summary>Does anything that is allowed, and as often nothing.</summary>
    private static void choose(ISelectionRoot offer, Random chance)
    {
        var step = offer.Current;

        switch (step)
        {
            case IMulliganChoice hand: hand.MakeMulliganChoice(false); break;
            case IActionSelection { SelectedAbility: null } action: action.Select(any(action.AvailableAbilities).ActionID!); break;
            case ISingleIntegerChoice number: number.Select(0); break;
            case IEntityListSelection { AvailableSelections: { Count: > 0 } available } list when !step.MayAdvance || chance.Next(3) > 0:
                list.Select(any(available));
                break;
        }

        if (step.MayAdvance)
        {
            offer.Advance();
        }

        T any<T>(IReadOnlyList<T> all) => all[chance.Next(all.Count)];
    }
}
