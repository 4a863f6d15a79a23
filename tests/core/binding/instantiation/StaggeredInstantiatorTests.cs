/*
 * Checks that a staggered instantiator makes the copy for the first data at once and the others
 * only as time passes, each in front of the older ones because its sibling index is 0.
 */
using vrk.core.binding.instantiation;
using vrk.testing;

namespace vrk.core.tests.binding.instantiation;

public sealed class StaggeredInstantiatorTests
{
    [Fact]
    public void ThingsCome_OneAfterTheOther()
    {
        using var game = new HeadlessGame();
        game.Write("Toast", "<Template position='7 0 0'><SubscriptionProvider/></Template>");
        game.Write("Toasts", "<Template><StaggeredInstantiator prefab='Toast' siblingIndex='0'/></Template>");
        var toasts = game.Engine.Resources.Load<StaggeredInstantiator>("Toasts")!.Copy();
        DataComposition[] data = [new(), new(), new()];

        toasts.SetData(data);
        Assert.Equal([data[0]], shown());

        // After 0.2 seconds the second copy is not due yet; 0.4 seconds later both missing ones
        // are there, newest first.
        game.RunFrame(0.2);
        Assert.Equal([data[0]], shown());

        game.RunFrame(0.1);
        game.RunFrame(0.3);
        Assert.Equal([data[2], data[1], data[0]], shown());
        // The template lies at 7 0 0, so zero shows that the copy's position was reset.
        Assert.Equal(Vector3.Zero, toasts.Transform.GetChild(0).LocalPosition);

        IEnumerable<DataComposition?> shown() =>
            toasts.Transform.Children.ToArray().Select(static child => child.GetComponent<SubscriptionProvider>()!.Data);
    }
}
