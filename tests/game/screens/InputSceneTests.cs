/*
 * Checks which object gets a press when several lie over one another, and which sounds cards make
 * for it. The scene's InputJournal writes down the events, and takeLines hands them over and
 * empties the journal, so each check sees only what came since the one before. Sounds are gathered
 * in the same way by an Ear.
 */
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Plays the scene "test/Input" as a person would.</summary>
public sealed class InputSceneTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    private readonly InputJournal journal;

    public InputSceneTests()
    {
        game.Open("test/Input");
        journal = game.Find<InputJournal>();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatLiesOverACard_KeepsPressesFromIt()
    {
        var card = game.Input.PointOf(game.Find<Transform>("Keeper"));

        game.Input.Click(card);
        Assert.Equal(["left down on Keeper", "Keeper: down", "left up on Keeper", "Keeper: click 1"], takeLines());

        // A button on the card, which opens a dialog over all.
        game.Find<Button>("Ask").Transform.Position = new Vector3(card, 0);
        game.RunFrames(10);
        game.Input.Click(card);
        Assert.Equal(["left down on Ask", "left up on Ask"], takeLines());
        // The button's dialog now covers the same point. This click and the two after it must all
        // end in what lies on top, and none may reach the card.
        game.Input.Click(card);
        game.Input.Click(game.Find<Button>("More"));
        game.Input.Click(card);
        Assert.DoesNotContain(takeLines(), static line => line.Contains("Keeper"));

        game.Input.Click(game.Find<Button>("Done"));
        game.Input.Click(game.Find<Button>("Close"));
        // The result is dropped on purpose: it clears away what the closing clicks wrote, so that
        // the touch below is judged alone.
        takeLines();
        game.Find<Button>("Ask").SetActive(false);
        game.Input.Touch(card.X, card.Y);
        Assert.Equal(["finger down on Keeper", "Keeper: down", "finger up on Keeper", "Keeper: click 1"], takeLines());
    }

    /// <summary>Cards have one answer to each press, wherever it ends, and none to what is meant for a button over them.</summary>
    [Fact]
    public void Cards_AnswerPresses()
    {
        var ear = new Ear();
        var (card, pile) = (game.Input.PointOf(game.Find<Transform>("Keeper")), game.Input.PointOf(game.Find<Transform>("Pile")));

        game.Input.Click(card);
        Assert.Equal(["Deckbuilder_DragTile", "Deckbuilder_DropTile"], ear.Take());
        game.Input.Touch(card.X, card.Y);
        Assert.Equal(["Deckbuilder_DragTile", "Deckbuilder_DropTile"], ear.Take());
        // The press ends over the pile and not over the card, and still gives one sound for taking
        // up and one for dropping.
        game.Input.Drag(card, pile);
        Assert.Equal(["Deckbuilder_DragTile", "Deckbuilder_DropTile"], ear.Take());
        game.Input.Click(card, PointerButton.Right);
        Assert.Empty(ear.Take());

        game.Find<Button>("Ask").Transform.Position = new Vector3(card, 0);
        game.RunFrames(10);
        game.Input.Click(card);
        // Only the cards' own sounds are ruled out, as the button may make one itself.
        Assert.DoesNotContain(ear.Take(), static sound => sound.StartsWith("Deckbuilder", StringComparison.Ordinal));
    }

    /// <summary>What was written since the last time, in its order.</summary>
    private List<string> takeLines()
    {
        // Copied before the journal is cleared, as clearing would empty the same list. The journal
        // has the newest line first, hence the turn.
        var lines = journal.Lines.ToList();
        journal.Lines.Clear();
        lines.Reverse();
        return lines;
    }
}
