/*
 * Follows a named context from its creation to its end. ContextObjectUtil makes and finds contexts
 * by name, while the commands CreateContext and EndContext do the same work once MoveNext runs
 * them. The headless game's log shows which ways of ending a missing context give a warning.
 */
using vantrel.context;

namespace vantrel.tests.context;

public sealed class ContextObjectTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Context_IsThereUntilItIsCleanedUp()
    {
        var context = ContextObjectUtil.CreateContextObject("deck");
        var title = context.Add(new Title());

        Assert.Same(context, ContextObjectUtil.GetContextObject("deck"));
        Assert.Same(title, ContextObjectUtil.GetContextObjectByComponent<Title>("deck"));
        Assert.Null(ContextObjectUtil.GetContextObjectByComponent<string>("deck"));
        // Names are matched by case, so "Deck" does not find "deck".
        Assert.Null(ContextObjectUtil.GetContextObjectByComponent<Title>("Deck"));
        Assert.Equal(
            "Context deck already exists",
            Assert.Throws<InvalidOperationException>(() => new CreateContext("deck").MoveNext()).Message);
        // The refused second creation has left the first context in place.
        Assert.Same(context, ContextObjectUtil.GetContextObject("deck"));

        new EndContext("deck").MoveNext();
        // The context is already gone here. With the warning turned off the log stays empty,
        // whereas EndContext below does write one.
        ContextObjectUtil.CleanupContextObject("deck", warnIfMissing: false);
        Assert.Empty(game.Log);
        new EndContext("deck").MoveNext();
        Assert.Equal(["Warning: No context found with name deck"], game.Log);
    }

    [Fact]
    public void Context_NeedsAName()
    {
        // Asking about an empty name is allowed and answers false, but creating a context with it
        // throws.
        Assert.False(ContextObjectUtil.HasContextObject(""));
        Assert.Equal("contextName", Assert.Throws<ArgumentException>(() => ContextObjectUtil.CreateContextObject("")).ParamName);
    }

    private sealed class Title : DataComponent;
}
