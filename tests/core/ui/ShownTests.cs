using vrk.core.device;
using vrk.core.ui;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.ui;

/// <summary>Small pieces that scenes are made of.</summary>
public sealed class ShownTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Menu_ComesAndGoes_AndBeginsAnewEachTime()
    {
        game.AddEvents();
        // The field gets its text from this key when the menu is switched on, so the text has to
        // be there before the first key press.
        L.Localizer.SetPairs([KeyValuePair.Create("name.new", "New deck")]);
        game.Build<Canvas>("""
            <Canvas/><ToggleWithKey key="F1" target="@menu"/>
            <Object id="menu" name="menu" active="false">
              <SetObjectStatusOnEnable objectsToDisable="@hint"/>
              <Object size="100 20"><InputField/><ResetInputFieldTextOnEnable resetLocString="name.new"/></Object>
              <Object name="error"><Text value="Too long"/><ClearLabelOnDisable/></Object>
            </Object>
            <Object id="hint" name="hint"/>
            """);
        game.RunFrame();
        game.Input.Press(Key.F1);
        var field = game.Find<InputField>();
        // Opening the menu fills the field and hides the hint, which was visible until then.
        Assert.Equal(("New deck", false), (field.Text, game.Find<Transform>("hint").Object.ActiveSelf));

        (field.Text, game.Find<Text>("error").Value) = ("Mine", "Too long");
        game.Input.Press(Key.F1);
        Assert.False(game.Find<Transform>("menu").Object.ActiveSelf);
        game.Input.Press(Key.F1);
        // The two are renewed at different moments: the error is cleared when the menu goes, the
        // field is filled again when it comes. What was typed, Mine, is lost in between.
        Assert.Equal(("New deck", ""), (field.Text, game.Find<Text>("error").Value));
    }

    [Fact]
    public void Toggle_RaisesOneOfTwoEvents_AndExplainsItself()
    {
        var toggle = game.Build<Toggle>("""
            <Toggle id="toggle"/><ToggleBoolEvents toggle="@toggle" onInputTrue="@on.SetActive(true)" onInputFalse="@off.SetActive(true)"/>
            <ToggleStringTooltipSource tooltipString="is.on" disabledTooltipString="is.off"/>
            <Object id="on" name="on" active="false"/><Object id="off" name="off" active="false"/>
            """, "size='20 20'");
        var (events, source) = (toggle.GetComponentOrThrow<ToggleBoolEvents>(), toggle.GetComponentOrThrow<ToggleStringTooltipSource>());
        events.Toggle_BoolValue();
        // A new toggle is off, so only the second event is raised, and the tooltip takes its text
        // for the disabled state.
        Assert.Equal((false, true, "is.off"), (isShown("on"), isShown("off"), source.Data));
        var version = source.Version;
        toggle.IsOn = true;
        events.Toggle_BoolValue();
        Assert.Equal((true, "is.on"), (isShown("on"), source.Data));
        // The version has to move along with the toggle, or whoever shows the tooltip couldn't
        // tell that its text is another one.
        Assert.NotEqual(version, source.Version);

        bool isShown(string name) => game.Find<Transform>(name).Object.ActiveSelf;
    }

    /// <summary>Otherwise keys would jump over the place as soon as its button is grey.</summary>
    [Fact]
    public void GreyButton_HasAStandIn()
    {
        var button = game.Build<Button>("<Button id='button'/><Object><NonInteractableSelectablePlaceholder placeheldSelectable='@button'/></Object>");
        var standIn = game.Find<NonInteractableSelectablePlaceholder>();

        foreach (var (canBeUsed, isSeen) in new[] { (true, true), (false, true), (false, false) })
        {
            button.Interactable = canBeUsed;
            button.Object.SetActive(isSeen);
            Assert.Equal(!canBeUsed && isSeen, standIn.IsInteractable());
        }
    }

    [Fact]
    public void Buttons_LeadToTheSystemAround()
    {
        L.Localizer.SetPairs([KeyValuePair.Create("help.address", "https://example.com/de")]);
        var links = game.Build<WebURL>("<WebURL/><CopyToClipboard/>");
        links.OpenURLLocalized("help.address");
        links.GetComponentOrThrow<CopyToClipboard>().Copy("a deck");
        // The key is looked up first, so the page opened is the one for the player's language and
        // not the key itself.
        Assert.Equal(("https://example.com/de", "a deck"), (Assert.Single(game.Host.Machine.WebPages), game.Host.Machine.Clipboard));
    }
}
