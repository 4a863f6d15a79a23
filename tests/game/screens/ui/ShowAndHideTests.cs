/*
 * Builds tiny screens from markup in a headless game and checks the components that show, hide or
 * block other objects by themselves: after a delay, by opacity, by whether there is text, and by
 * the data that a provider hands down. A test changes one input, runs frames so that the
 * components can react, and reads the state of the objects or what a listener was told. Tests
 * share no game, because xUnit makes a new instance of the class for each case and disposes of it
 * afterwards.
 */
using vantrel.data;
using vantrel.ui;
using vantrel.ui.fields;
using vantrel.ui.texts;
using vrk.core.data;
using vrk.core.ui;
using vrk.core.ui.events;
using vrk.core.ui.fields;
using vrk.core.ui.selection;
using vrk.core.ui.text;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.ui;

/// <summary>Small parts by which a screen shows, hides and blocks things by itself.</summary>
public sealed class ShowAndHideTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// While DelayDisable is set, a request to switch the button off is held back, and it is
    /// carried out once the flag is cleared. A SetActive(true) in between withdraws it.
    /// </summary>
    [Fact]
    public void WhatIsTakenWhileItMayNotBe_GoesAsSoonAsItMay()
    {
        var root = game.Build<TimingSafeSelectableToggle>("""
            <TimingSafeSelectableToggle id='safe' selectable='@button'/>
            <EventAfterDelay afterDelay='@safe.SetActive(false)' defaultDelay='0.5'/>
            <Object id='button' name='Button'><Button/></Object>
            """);
        var button = game.Find<Button>("Button");
        root.DelayDisable = true;
        root.SetInteractable(false);
        game.Find<EventAfterDelay>().Event_FireAfterDelay();
        // These frames must outlast the delay of 0.5, so that SetActive(false) has already been
        // asked for when the flag is cleared.
        game.RunFrames(20);
        Assert.True(button is { ActiveAndEnabled: true, Interactable: true });

        root.DelayDisable = false;
        game.RunFrame();
        // The toggle switches off the button it refers to and leaves its own object active.
        Assert.True(root.Object.ActiveSelf);
        Assert.True(button is { ActiveAndEnabled: false, Interactable: false });

        // Whoever wants it again keeps it.
        root.SetActive(true);
        root.DelayDisable = true;
        root.SetActive(false);
        root.SetActive(true);
        root.DelayDisable = false;
        game.RunFrames(2);
        Assert.True(button.ActiveAndEnabled);
    }

    [Fact]
    public void WhatIsFadedOut_IsSwitchedOff()
    {
        var group = game.Build<Group>("<Group/><SetObjectsActiveFromAlpha objects='@a, @b'/><Object id='a' name='A'/><Object id='b' name='B'/>");
        var (a, b) = (game.Find<Transform>("A").Object, game.Find<Transform>("B").Object);

        // The limit lies between 0.01, which hides, and 0.02, which still shows. The last step
        // goes back up to 0.5, so the objects have to return as well.
        foreach (var (opacity, shows) in new[] { (1f, true), (0.02f, true), (0.01f, false), (0, false), (0.5f, true) })
        {
            group.Opacity = opacity;
            game.RunFrame();
            Assert.Equal((shows, shows), (a.ActiveSelf, b.ActiveSelf));
        }
    }

    /// <summary>The texts above, and whether something shows for a text and for none.</summary>
    [Fact]
    public void EmptyTexts_AreToldOnceAndWhenTheyChange()
    {
        var told = new List<bool>();
        var text = game.Build<ObjectText>("""
            <Canvas/><ObjectText/>
            <Object><ShowWithText object='@some'/><ShowWithText object='@none' showIfText='false'/><ShowPercentageOfText percent='1' label='@label'/></Object>
            <Object id='some' name='Some'/><Object id='none' name='None'/>
            <Object><Text id='label'/><EventsOnTextEmpty checkText='@label'/></Object>
            """);
        game.Find<EventsOnTextEmpty>().OnTextEmpty.AddListener(told.Add);

        foreach (var words in (string[])["", "a", "b", ""])
        {
            text.Text = words;
            game.RunFrames(2);
            Assert.Equal((words != "", words == ""), (game.Find<Transform>("Some").Object.ActiveSelf, game.Find<Transform>("None").Object.ActiveSelf));
        }

        // Four steps give three reports: going from "a" to "b" changes the words but not whether
        // there are any. The events watch the label, so the text must first get there through
        // ShowPercentageOfText.
        Assert.Equal([true, false, true], told);
    }

    [Fact]
    public void ControlFollowsWhatItsDataAllows()
    {
        var data = new SelectableData { Interactable = false };
        game.AddEvents();
        var provider = game.Build<SubscriptionProvider>(
            "<Canvas/><SubscriptionProvider/><Object name='First'><Button/></Object><Object name='Second'><Button/><UpdateSelectableFromData/></Object>");
        provider.Data = new DataComposition(data);
        game.Input.Press(Key.DownArrow);
        var button = game.Find<Button>("Second");
        // The arrow key lands on First, as the data still blocks Second.
        Assert.Equal((false, true), (button.Interactable, game.Find<Button>("First").IsSelected));

        (data.Interactable, data.AutoSelect) = (true, true);
        // The provider is given nothing new here: the button follows changes inside the
        // SelectableData that it already has, and AutoSelect takes the selection away from First.
        game.RunFrame();
        Assert.True(button is { Interactable: true, IsSelected: true });
    }

    /// <summary>What the player entered is checked elsewhere meanwhile.</summary>
    [Fact]
    public void ControlWaits_UntilItsDataIsInOrder()
    {
        // Already validated but still awaiting validation: the waiting alone has to block the
        // button.
        var (told, state) = (new List<bool>(), new AsyncValidationState(validated: true, awaitingValidation: true));
        var provider = game.Build<SubscriptionProvider>("<Canvas/><SubscriptionProvider/><Object><Button/><SetInteractableByValidationState/></Object>");
        // The listener is added before the data arrives, or the first report, false, would be
        // missed.
        game.Find<SetInteractableByValidationState>().OnValidationStateChange.AddListener(told.Add);
        provider.Data = new DataComposition(state);
        game.RunFrame();
        Assert.False(game.Find<Button>().Interactable);

        state.AwaitingValidation = false;
        game.RunFrame();
        Assert.True(game.Find<Button>().Interactable);
        Assert.Equal([false, true], told);
    }
}
