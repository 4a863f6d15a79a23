/*
 * Checks that event components pass the current value of a setting to other components. The markup
 * connects each output to a property by id, and Input_FireKorrinEvent sends the value through that
 * connection. The nested classes supply one constant setting for each value type, so the expected
 * results are fixed.
 */
using vrk.core.settings;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.settings;

public sealed class CurrentValueEventsTests
{
    /// <summary>Screens take over what the player has set whenever they ask.</summary>
    [Fact]
    public void Scene_IsToldWhatSettingsAre()
    {
        using var game = new HeadlessGame();
        var root = game.Build<Transform>("""
            <IsMuted output_CurrentSettingsValue="@toggle.IsOn"/><Toggle id="toggle"/><Object><Slider id="slider" max="9"/></Object>
            <Volume output_CurrentSettingsValue="@slider.Value"/><Nickname output_CurrentSettingsValue="@text.Value"/><Object><Text id="text"/></Object>
            <Lines output_CurrentSettingsValue="@label.MaxLines"/><Object><Text id="label"/></Object>
            """);
        root.GetComponentOrThrow<IsMuted>().Input_FireKorrinEvent();
        root.GetComponentOrThrow<Volume>().Input_FireKorrinEvent();
        root.GetComponentOrThrow<Nickname>().Input_FireKorrinEvent();
        root.GetComponentOrThrow<Lines>().Input_FireKorrinEvent();
        // Text components come in markup order here: the first has the id text and gets the
        // nickname, the second has the id label and gets the line limit 3.
        Assert.Equal((true, 0.5f, "Ann", 3), (
            game.Find<Toggle>().IsOn, game.Find<Slider>().Value, game.All<Text>()[0].Value, game.All<Text>()[1].MaxLines));
    }

    public sealed class IsMuted : EventForCurrentBoolSettingsValue
    {
        protected override ISetting<bool> setting { get; } = new ConstantSetting<bool>(true);
    }

    public sealed class Volume : EventForCurrentFloatSettingsValue
    {
        protected override ISetting<float> setting { get; } = new ConstantSetting<float>(0.5f);
    }

    public sealed class Nickname : EventForCurrentStringSettingsValue
    {
        protected override ISetting<string> setting { get; } = new ConstantSetting<string>("Ann");
    }

    public sealed class Lines : EventForCurrentIntSettingsValue
    {
        protected override ISetting<int> setting { get; } = new ConstantSetting<int>(3);
    }
}
