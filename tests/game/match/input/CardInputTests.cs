/*
 * Drives the cards of a headless game with key presses and checks where the selection goes. The
 * constructor opens the scene, keeps its entities and adds a Journal, which then records each
 * select, deselect, submit and cancel that reaches it. One test walks from the hand through both
 * rows by keys and compares the journal with the expected order. The other presses nothing: it
 * asks the active input context where keys would begin as cards are hidden and placed.
 */
using vantrel.input;
using vantrel.match.state;
using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.match.tests.input;

/// <summary>Plays with the cards of "test/Table" by keys alone.</summary>
public sealed class CardInputTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly VantrelEntities match;
    private readonly Journal journal;

    public CardInputTests()
    {
        game.Open("test/Table");
        match = game.Find<AnimationMatchData>().Entities!;
        journal = game.AddService<Journal>();
    }

    /// <summary>
    /// Looked up anew on each use, so two reads around a key press can give different cards. It
    /// throws when nothing is selected or the view has no data.
    /// </summary>
    private EntityComponent selected => EventSystem.Current.GetSelected<SubscriptionProvider>()!.Data!.GetOne<EntityComponent>();

    public void Dispose() => game.Dispose();

    /// <param name="first">Shows where keys begin, and does nothing else.</param>
    [Theory]
    [InlineData(Key.RightArrow)]
    [InlineData(Key.Return)]
    public void Keys_LeadFromTheHandToTheOwnRow_AndOnToTheOpponents(Key first)
    {
        game.Input.Press(first);
        // Return is the telling case: it must only bring up the selection, not also submit the
        // card that it selects.
        Assert.DoesNotContain("submit", journal.Lines.Select(static line => line.What));
        Assert.Equal(match.Player1.Hand!.Children[0], selected);

        game.Input.Press(Key.RightArrow);
        Assert.Equal(match.Player1.Hand.Children[1], selected);

        foreach (var field in new[] { match.Player1.Field, match.Player2.Field })
        {
            // Allows three presses for each row. If the third hasn't led there, steps is 3 and the
            // range check fails, which also keeps the loop from running for ever.
            for (var steps = 0; selected.Parent != field; steps++)
            {
                Assert.InRange(steps, 0, 2);
                game.Input.Press(Key.UpArrow);
            }
        }

        // The way here has already filled the journal with selects and deselects.
        journal.Lines.Clear();
        var unit = selected;
        game.Input.Press(Key.Return);
        game.Input.Press(Key.Escape);
        game.Input.Press(Key.RightArrow);
        // Escape must leave the unit selected, so its only deselect comes from the arrow key. By
        // now selected is the neighbour.
        Assert.Equal([("submit", unit), ("cancel", unit), ("deselect", unit), ("select", selected)], journal.Lines);
    }

    /// <summary>The views of units are used again, for the same cards or for others.</summary>
    [Fact]
    public void WhereKeysBegin_FollowsTheCards()
    {
        var (table, hand, field) = (game.Find<TestTable>(), match.Player1.Hand!.Children, match.Player1.Field!.Children);
        Assert.Equal(hand[0], first());

        table.Hide();
        Assert.Equal(field[0], first());
        table.Hide();
        Assert.Equal(hand[0], first());
        table.Place();
        table.Place();
        Assert.Equal(hand[0], first());

        EntityComponent first()
        {
            // The frames let the views catch up with the changed cards before the context is
            // asked.
            game.RunFrames(3);
            return game.Find<InputContextManager>().ActiveContext!.GetInitialSelection()!.GetComponent<SubscriptionProvider>()!.Data!.GetOne<EntityComponent>();
        }
    }

    private sealed class Journal : Component, ISimpleUnitInputEventHandler
    {
        public List<(string What, EntityComponent Unit)> Lines { get; } = [];

        public void HandleSelectOnUnit(EntityComponent unit, UiEvent? cause) => Lines.Add(("select", unit));

        public void HandleDeselectOnUnit(EntityComponent unit, UiEvent? cause) => Lines.Add(("deselect", unit));

        public void HandleSubmitOnUnit(EntityComponent unit, UiEvent? cause) => Lines.Add(("submit", unit));

        public void HandleCancelOnUnit(EntityComponent unit, UiEvent? cause) => Lines.Add(("cancel", unit));
    }
}
