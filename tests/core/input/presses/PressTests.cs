/*
 * Plays mouse and touch input against the card of a PressScreen and checks which press events the
 * InputManager raises, which presses it still lists, and what filters and actions make of them.
 * The screen's constructor has already run frames with the mouse on the card, so a test starts
 * with a settled scene. Input given to the host's devices is picked up by the frames that follow:
 * a test queues steps, runs frames and then asserts. Tests that look at the order of events
 * collect them in the shared list, which is new for each test because xunit makes a new instance
 * of the class.
 */
using vrk.core.input.presses;
using vrk.core.input.presses.filters;
using vrk.core.ui.space;
using vrk.engine.casting;
using vrk.testing;

namespace vrk.core.tests.input.presses;

public sealed class PressTests : IDisposable
{
    private readonly PressScreen screen = new();
    private readonly List<PressEvent> raised = [];

    private HeadlessGame game => screen.Game;

    private InputManager input => screen.Presses;

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Letters before a bar fall into one frame. "dud|u|" puts down, up and down into the first
    /// frame and the last up into the second, and still has to give two whole presses.
    /// </summary>
    [Theory]
    [InlineData("du||", "+-")]
    [InlineData("dudu||", "+-+-")]
    [InlineData("dud|u|", "+-+-")]
    [InlineData("d|ud|u|", "+-+-")]
    [InlineData("d|udu|", "+-+-")]
    [InlineData("d||u|", "+-")]
    public void EachTimeThatAButtonGoesDown_IsAPress_AlsoInSlowFrames(string steps, string expected)
    {
        input.AddListener<PressEvent>(raised.Add);
        screen.Play(steps);

        // Joining the signs into one text checks the order as well as the count.
        Assert.Equal(expected, string.Concat(raised.ConvertAll(static one => one is PressStartedEvent ? '+' : '-')));
        Assert.Empty(input.Presses);
    }

    [Fact]
    public void WhoeverAsksFirst_SeesThisFrame_AndThePressStaysTheSameObject()
    {
        input.AddListener<PressEvent>(raised.Add);
        screen.Play("d|");
        var press = Assert.Single(input.Presses);
        // The button is still held after this frame, so the press has a Down and no Up yet.
        Assert.True(input.AnyPressStarted && press.Up is null && press.Down.Contains(screen.Card.Transform));

        var seen = new List<bool>();
        // The posted callback runs within the next frame and notes whether the release is already
        // known there. That Up is set, both events are out and AnyPressEnded holds shows that the
        // input was read before the callback looked.
        game.Engine.Context.Post(_ => seen.Add(press.Up is not null && raised.Count == 2 && input.AnyPressEnded), null);
        screen.Play("u|");
        Assert.Equal([true], seen);
        // Whoever kept the press from its start can watch it end, because both events carry that
        // one object.
        Assert.All(raised, one => Assert.Same(press, one.Press));
        Assert.False(press.Abandoned);
    }

    [Fact]
    public void Mouse_CountsWhileItIsUsed_AndTheWindowIsInFront()
    {
        game.Host.Devices.MoveMouse(PressScreen.OnCard + Vector2.One);
        game.RunFrame();
        Assert.True(input.IsMouseOver(screen.Card.Transform));
        // A card that is no target is not hit any more, but the cursor itself remains, with
        // nothing under it.
        screen.Card.IsTarget = false;
        game.RunFrame();
        Assert.True(input.Cursor is { Hit: null });

        game.Host.Devices.SetFocus(false);
        game.RunFrame();
        Assert.Null(input.Cursor);
        // The cursor comes back with the focus, without the mouse having to move.
        game.Host.Devices.SetFocus(true);
        game.RunFrame();
        Assert.NotNull(input.Cursor);

        // A touch takes the cursor away, and the next movement of the mouse brings it back.
        game.Input.Touch(10, 10);
        Assert.Null(input.Cursor);
        game.Input.MoveMouse(20, 20);
        Assert.NotNull(input.Cursor);
    }

    /// <summary>The scene under the finger is gone, but who listens may stay.</summary>
    [Fact]
    public void SceneChange_AbandonsFingers_AndTellsOfIt()
    {
        game.Engine.Scenes.Source = new EmptyScenes();
        input.AddListener<PressEvent>(raised.Add);
        game.Host.Devices.Touch(1, TouchPhase.Began, PressScreen.OnCard);
        game.RunFrame();
        game.Engine.Scenes.Load("next");
        game.RunFrames(2);

        // The finger was not lifted. Its first press ends as abandoned with the old scene, and as
        // it is still down a second press begins for it in the new one.
        Assert.Equal(["PressStartedEvent", "PressEndedEvent", "PressStartedEvent"], raised.ConvertAll(static one => one.GetType().Name));
        Assert.True(raised[1].Press.Abandoned);
        Assert.Same(raised[2].Press, Assert.Single(input.Presses));
    }

    [Fact]
    public void WhatEndsWhileOthersHearOfAPress_IsOver()
    {
        // Input is switched off from inside the start event, while the press is still being
        // announced.
        input.AddListener<PressStartedEvent>(switchOff);
        game.Host.Devices.Touch(1, TouchPhase.Began, PressScreen.OnCard);
        game.RunFrame();
        var press = Assert.Single(input.Presses);
        // The finger is lifted while input is off. The frame that runs after it is on again must
        // not leave the press listed as if it were still held.
        game.Host.Devices.Touch(1, TouchPhase.Ended, PressScreen.OnCard);
        input.Enabled = true;
        game.RunFrame();

        Assert.True(press.Abandoned);
        Assert.Empty(input.Presses);
    }

    /// <summary>In the corners of its rectangle pointers meet what lies behind.</summary>
    [Fact]
    public void RoundThing_IsMetOnlyWhereItIsRound()
    {
        screen.Card.Object.AddComponent<SphereCollider>().Radius = 100;
        screen.Card.Object.AddComponent<RaycastFilter>();
        game.Host.Devices.MoveMouse(PressScreen.OnCard + Vector2.One);
        game.RunFrame();
        Assert.True(input.IsMouseOver(screen.Card.Transform));

        // With a reference height of 450 on 600 pixels the card covers about 267×400 pixels and
        // the sphere has a radius of about 133. The offset (120, 180) is inside the rectangle, yet
        // about 216 from the centre.
        game.Host.Devices.MoveMouse(PressScreen.OnCard + new Vector2(120, 180));
        game.RunFrame();
        Assert.False(input.IsMouseOver(screen.Card.Transform));
    }

    /// <summary>Whoever lets go elsewhere has thought better of it.</summary>
    [Fact]
    public void PressOnAThing_CountsWhereItBegan_UntilItEndsElsewhere()
    {
        var filter = screen.Card.Object.AddComponent<FilterPressWithinHierarchy>();
        screen.Play("d|");
        var press = Assert.Single(input.Presses);
        game.Host.Devices.MoveMouse(new Vector2(20, 20));
        game.RunFrame();
        // The pointer has left the card, but the press began there and has not ended, so it still
        // matches.
        Assert.True(filter.Matches(press));

        screen.Play("u|");
        Assert.False(filter.Matches(press));
    }

    /// <summary>Fingers leave a spark here, and the mouse does not.</summary>
    [Fact]
    public void Presses_RaiseEventsByTheirKind_AndLeaveSomethingBehind()
    {
        // The screen's own card would lie in the same place as the panel built below, so it goes
        // first.
        screen.Card.Object.DestroyNow();
        game.Write("Spark", "<Template><SphereCollider/></Template>");
        game.Build<Transform>("""
            <FilterPressByTouch id="touch"/><FilteredPressEventActions matchAll="@touch" handlePressEnd="false" onSuccess="@finger.SetActive(true)" onFail="@mouse.SetActive(true)"/>
            <Object id="finger" name="finger" active="false"/><Object id="mouse" name="mouse" active="false"/>
            <Canvas/><Object size="200 300"><Panel isTarget="true"/><InstantiatePrefabOnClick prefab="Spark"/></Object>
            """);
        game.RunFrames(2);
        screen.Play("d|");
        // The prefab waits for the click to be complete; pressing down makes no copy yet.
        Assert.Empty(game.All<SphereCollider>());
        screen.Play("u||");
        // The mouse press failed the touch filter, so only the onFail action ran.
        Assert.Equal((false, true), (game.Find<Transform>("finger").Object.ActiveSelf, game.Find<Transform>("mouse").Object.ActiveSelf));
        var spark = Assert.Single(game.All<SphereCollider>());
        Assert.InRange(Vector2.Distance(PressScreen.OnCard, game.Input.PointOf(spark)), 0, 1);

        game.Host.Devices.Touch(1, TouchPhase.Began, PressScreen.OnCard);
        game.RunFrame();
        Assert.True(game.Find<Transform>("finger").Object.ActiveSelf);
    }

    [Fact]
    public void AtRest_NothingIsAllocated()
    {
        // Frames run before the measurement let allocations of first use pass. The same is done
        // below, once for the press itself, before the held button is measured.
        game.RunFrames(10);
        Assert.Equal(0, Allocations.Of(() => game.RunFrames(100)));
        screen.Play("d");
        game.RunFrames(30);
        Assert.Equal(0, Allocations.Of(() => game.RunFrames(100)));
    }

    private void switchOff() => input.Enabled = false;
}
