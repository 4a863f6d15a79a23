/*
 * Plays scenes with tabs, pagers and segments through gamepad presses, to find out which control
 * the shoulder buttons serve and where they lead at the ends of a row. Each test writes its own
 * scene, opens it and presses a direction first, so that the gamepad is in use before a shoulder
 * button counts. Results are read from the toggles, from an object the pager switches on, and from
 * the texts on screen.
 */
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.input;

public sealed class ShoulderButtonTests
{
    /// <summary>A pager within a page has them before the tabs that lead to the page.</summary>
    [Fact]
    public void ShoulderButtons_ServeTheInnermostPages()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Write("scenes/Paged",
            """
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Screen"><Canvas/>
                <Use template="ui/TabBar" id="bar" anchor="top left" at="40 16" size="1840 64">
                  <Use template="ui/Tab" name="first" text="First" group="@bar.tabs" on="true"/>
                  <Use template="ui/Tab" name="second" text="Second" group="@bar.tabs" interactable="false"/>
                  <Use template="ui/Tab" name="third" text="Third" group="@bar.tabs" onChanged="@page.SetActive"/>
                </Use>
                <Object id="page" active="false"><Use template="ui/Pager" anchor="center" onNext="@turned.SetActive(true)"/></Object>
                <Object id="turned" name="turned" active="false"/>
              </Object>
            </Scene>
            """);
        game.Open("Paged");

        // Whoever turns to the gamepad first gets a place to begin.
        game.Input.Press(GamepadButton.Up);

        // The second tab cannot be chosen, so one press leads from the first to the third, whose
        // onChanged shows the page with the pager.
        game.Input.Press(GamepadButton.RightShoulder);
        Assert.True(game.Find<Toggle>("third").IsOn);
        // The press that brings up the page must not turn the pager as well.
        Assert.False(game.Find<Transform>("turned").Object.ActiveSelf);

        game.Input.Press(GamepadButton.LeftShoulder);
        // If the tabs took both presses, the third would end up on again all the same; only the
        // object switched on by onNext proves that the pager got them.
        game.Input.Press(GamepadButton.RightShoulder);
        Assert.True(game.Find<Toggle>("third").IsOn);
        Assert.True(game.Find<Transform>("turned").Object.ActiveSelf);
        // Tabs and pager could each show a pair; two texts mean that just one pair is labelled.
        Assert.Equal(2, game.Texts().Count(static text => text is "LB" or "RB"));

        game.Input.MoveMouse(300, 300);
        game.Input.MoveMouse(400, 300);
        // The labels belong to the gamepad and go once the mouse is used.
        Assert.DoesNotContain("LB", game.Texts());
    }

    [Fact]
    public void AfterTheLastTab_ComesTheFirst_AndBack()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Write("scenes/Tabs",
            """
            <Scene>
              <Use template="InputEventSystem/StandardEventSystem" name="Events"/>
              <Object name="Screen"><Canvas/>
                <Use template="ui/SegmentBar" id="bar" anchor="top left" at="40 16" size="800 64">
                  <Use template="ui/Segment" name="first" text="First" group="@bar.ways"/>
                  <Use template="ui/Segment" name="second" text="Second" group="@bar.ways" on="true"/>
                  <Use template="ui/Segment" name="hidden" text="Hidden" group="@bar.ways" active="false"/>
                </Use>
              </Object>
            </Scene>
            """);
        game.Open("Tabs");
        game.Input.Press(GamepadButton.Up);
        // From the second segment the step passes over the inactive third and comes round to the
        // first; the step back goes the same way in reverse.
        game.Input.Press(GamepadButton.RightShoulder);
        Assert.True(game.Find<Toggle>("first").IsOn);
        game.Input.Press(GamepadButton.LeftShoulder);
        Assert.True(game.Find<Toggle>("second").IsOn);
    }
}
