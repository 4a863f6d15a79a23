/*
 * Covers contexts, the named data that a screen and the command that opened it share. The
 * components know a context by its name alone: some write the player's answer into it, others
 * enable buttons or objects by it, and ContextAction begins and ends it. Frames have to run before
 * a component's effect on buttons and objects is checked.
 */
using vantrel.context;
using vrk.core.data;
using vrk.engine.ui;

namespace vantrel.tests.context;

/// <summary>What buttons tell the command that opened their screen, and what a screen shows for it.</summary>
public sealed class ContextBehaviourTests : IDisposable
{
    private readonly HeadlessGame game = new();
    /// <summary>
    /// Made under the same name as the markup below uses, which is how the components reach the
    /// objects that a test adds here.
    /// </summary>
    private readonly DataComposition context = ContextObjectUtil.CreateContextObject("reward");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Player_Acknowledges_AndChooses()
    {
        var (state, choice, row) = (context.Add(new PlayerAcknowledgementState()), context.Add(new PlayerDataSelection()), new DataComposition());
        var list = game.Build<SubscriptionProvider>("""
            <SubscriptionProvider id="list"/>
            <DoPlayerAcknowledgementForContext contextName="reward"/><DoPlayerSelectionForContext contextName="reward" subscriptionProvider="@list"/>
            <Object><Button/><SetInteractableByPlayerAcknowledgementContext contextName="reward"/></Object>
            """);
        // The list holds the row as selected, and DoPlayerSelection has to carry that very row
        // over to the choice in the context.
        list.Data = new DataComposition(new SelectedData(row));
        game.RunFrame();
        Assert.True(game.Find<Button>().Interactable);

        game.Find<DoPlayerSelectionForContext>().DoPlayerSelection();
        game.Find<DoPlayerAcknowledgementForContext>().DoPlayerAcknowledgement();
        game.RunFrame();
        Assert.Equal((true, row, false), (state.Acknowledged, choice.SelectedData, game.Find<Button>().Interactable));
    }

    [Fact]
    public void Context_DecidesWhatASceneShows()
    {
        var begin = game.Build<ContextAction>("<ContextAction contextName='draft'/>");
        begin.PerformAction();
        var context = ContextObjectUtil.GetContextObject("draft");
        // Beginning a context that exists already must keep it, or data put there earlier would be
        // lost.
        begin.PerformAction();
        Assert.Same(context, ContextObjectUtil.GetContextObject("draft"));

        // No "forge" has been begun in this test, so one of the listed contexts is enough. The
        // object starts inactive, so that the check proves a change.
        var shown = game.Build<ContextObject>("<ContextObject contexts='forge, draft' enabledObjects='@a'/><Object id='a' active='false'/>");
        game.RunFrame();
        Assert.True(shown.Transform.Find("a")!.Object.ActiveSelf);

        game.Build<ContextAction>("<ContextAction contextName='draft' action='end'/>").PerformAction();
        Assert.False(ContextObjectUtil.HasContextObject("draft"));
    }
}
