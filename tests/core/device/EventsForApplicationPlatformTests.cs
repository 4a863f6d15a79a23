/*
 * Checks that EventsForApplicationPlatform performs only the events listed for the platform it
 * runs on. The template pairs each platform with an event that switches off a different object, so
 * the object that went inactive shows which event ran.
 */
using vrk.core.device;
using vrk.testing;

namespace vrk.core.tests.device;

public sealed class EventsForApplicationPlatformTests
{
    [Fact]
    public void Platform_ChoosesItsEvents()
    {
        using var game = new HeadlessGame();
        // The template must be in the content folder before Load looks for it by its name without
        // the extension.
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "Platforms.xml"),
            """
            <Template>
              <EventsForApplicationPlatform><EventsByPlatform>
                <EventForApplicationPlatform applicationPlatform="desktop" event="@a.SetActive(false)"/>
                <EventForApplicationPlatform applicationPlatform="android" event="@b.SetActive(false)"/>
              </EventsByPlatform></EventsForApplicationPlatform>
              <Object id="a"/><Object id="b"/>
            </Template>
            """);
        var events = game.Engine.Resources.Load<EventsForApplicationPlatform>("Platforms")!.Copy();

        events.PerformEvents();

        // The desktop event has run and the android one has not.
        Assert.False(events.Transform.Find("a")!.Object.ActiveSelf);
        Assert.True(events.Transform.Find("b")!.Object.ActiveSelf);
    }
}
