/*
 * Checks scene components, a mesh helper and the volume value inside a headless game. The
 * component tests write an XML template into the game's content folder, load it by its file name
 * without the extension, and work on a copy of what was loaded. The file therefore has to be
 * written before the load.
 */
using vrk.core.device;
using vrk.core.sound;
using vrk.core.ui.space;
using vrk.core.util;
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class SceneHelperTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ChangesOfChildren_CountUpToTheFirstThatKeepsThemToItself()
    {
        // Three nested nodes, of which only the leaf passes changes on to its parent. Inner does
        // not, so the count has to stop there.
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "Tree.xml"),
            """
            <Template><VersionedParentTransform/>
              <Object name="Inner"><VersionedParentTransform/>
                <Object name="Leaf"><VersionedParentTransform propagateUpHierarchy="true"/></Object>
              </Object>
            </Template>
            """);
        var top = game.Engine.Resources.Load<VersionedParentTransform>("Tree")!.Copy();
        game.RunFrame();

        // The new child raises Leaf to 1, and Leaf passes that on to Inner, which also goes to 1.
        // Inner keeps it to itself, so the top stays at 0.
        _ = new SceneObject("new", top.Transform.Find("Inner/Leaf"));

        Assert.Equal([0ul, 1ul, 1ul], top.Transform.GetMonoInterfacesInChildren<VersionedParentTransform>().Select(node => node.Version));
    }

    [Fact]
    public void Platform_ChoosesItsEvents()
    {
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
        // Each platform switches off a different object, so the state of a and b tells which event
        // ran. The headless game counts as desktop: a goes off and b must stay on.
        var events = game.Engine.Resources.Load<EventsForApplicationPlatform>("Platforms")!.Copy();

        events.PerformEvents();

        Assert.False(events.Transform.Find("a")!.Object.ActiveSelf);
        Assert.True(events.Transform.Find("b")!.Object.ActiveSelf);
    }

    [Fact]
    public void Quad_FacesTheViewer()
    {
        var quad = MeshUtils.CreateQuad(2, 1);

        // The ray travels towards +Z and the normal points to -Z, so the side that is hit is the
        // one facing the ray's start.
        Assert.True(RayCasts.Mesh(new Ray(new Vector3(0.9f, 0.4f, -1), Vector3.UnitZ), Matrix4.Identity, quad, out _));
        Assert.False(RayCasts.Mesh(new Ray(new Vector3(0, 0.6f, -1), Vector3.UnitZ), Matrix4.Identity, quad, out _));
        Assert.Equal(-Vector3.UnitZ, quad.Normals[0]);
        Assert.Equal(("Quad (2,1)", "UnitQuad"), (quad.Name, MeshUtils.CreateUnitQuad().Name));
    }

    [Fact]
    public void Volume_StaysInItsRange()
    {
        // A level above 1 is held at 1, and muting gives 0 whatever the level is.
        Assert.Equal(1, new AudioVolume(1.5f, Muted: false).Volume);
        Assert.Equal(0, new AudioVolume(0.7f, Muted: true).Volume);
    }
}
