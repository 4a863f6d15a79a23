/*
 * Checks how far a change among children travels up a tree of versioned nodes. The template nests
 * three of them, and just the leaf passes its changes on.
 */
using vrk.core.ui.space;
using vrk.testing;

namespace vrk.core.tests.ui.space;

public sealed class VersionedParentTransformTests
{
    [Fact]
    public void ChangesOfChildren_CountUpToTheFirstThatKeepsThemToItself()
    {
        using var game = new HeadlessGame();
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "Tree.xml"),
            """
            <Template><VersionedParentTransform/>
              <Object name="Inner"><VersionedParentTransform id="inner"/>
                <EventsForVersionedParentTransformChange versionedTransform="@inner" onVersionChanged="@told.SetActive(true)"/>
                <Object name="Leaf"><VersionedParentTransform propagateUpHierarchy="true"/></Object>
              </Object>
              <Object id="told" name="told" active="false"/>
            </Template>
            """);
        var top = game.Engine.Resources.Load<VersionedParentTransform>("Tree")!.Copy();
        game.RunFrame();

        // The new child raises the leaf's version, which raises Inner's. Inner does not propagate,
        // so the top stays at 0, but its event still switches on "told".
        _ = new SceneObject("new", top.Transform.Find("Inner/Leaf"));
        game.RunFrame();
        Assert.True(top.Transform.Find("told")!.Object.ActiveSelf);

        // The versions come from the top down: top, Inner, Leaf.
        Assert.Equal([0ul, 1ul, 1ul], top.Transform.GetMonoInterfacesInChildren<VersionedParentTransform>().Select(node => node.Version));
    }
}
