/*
 * Turns a chapter's completion status into what its item offers: a way in, another go or a
 * purchase. modelChanged sets the texts and switches the objects, and the Event methods lead on to
 * the chapter's screen, the purchase prompt or a preview of its rewards.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.collection.preview;
using vantrel.decks.edit.filters;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.store.wallet;
using vrk.core.zarnServer;
using vrk.engine.drawing;
using static vantrel.campaigns.nights.ChapterBattleChapterData;

namespace vantrel.campaigns.nights;

/// <summary>A chapter of nights among others: when it was, how far the player has come, and the way in or its price.</summary>
public sealed class ChapterItem : Subscriber<ChapterBattleChapterData>
{
    [Authored]
    private Text timeframe = null!;

    [Authored]
    private SceneObject open = null!;

    [Authored]
    private SceneObject again = null!;

    [Authored]
    private SceneObject buy = null!;

    [Authored]
    private Text price = null!;

    [Authored]
    private SceneObject complete = null!;

    public void Event_LoadChapterBattleSelect()
    {
        // Comes before the transition, so that the chosen chapter is set by the time the next
        // screen asks for it.
        CommandUtil.Execute(new CreatePlayChapterBattleContext(Model!));
        CommandUtil.Execute(new SceneTransition(VtrScenes.PlayChapterBattle));
    }

    public void Event_ShowPrompt() => CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new ChapterBattlePurchasePrompt(Data!.Clone())));

    /// <summary>What can be had there besides.</summary>
    public void Event_ViewRewards()
    {
        // With no rewards the filter below would have no values to select, so the preview isn't
        // opened.
        if (Model!.Rewards.Count == 0)
        {
            Log.Error($"Chapter {Model.ArchID} is missing rewards!");
            return;
        }

        var gifts = new ArchetypeFilterData();

        foreach (var gift in Model.Rewards)
        {
            gifts.SelectedValues.Add(gift);
        }

        CommandUtil.Execute(new GoToCardPreviewCommand(L.LT("chapterbattles.rewardspreview.header"), Data!.GetOne<NameLookup>().Name ?? "",
            new CardPreviewContext { ReturnScene = VtrScenes.ChapterBattleSelect }, gifts));
    }

    protected override void modelChanged()
    {
        var status = Model!.ChapterCompletionStatus;
        // Nodes are sorted by index, so the first is the earliest in play. No nights, or no
        // timestamp on the first, gives the default time.
        var began = Model.Nodes.Count > 0 ? Model.Nodes[0].Attributes.GetAttribute(VantrelAttributes.ChapterBattleNodeTimestamp).Value ?? default : default;
        // The current chapter has its own label only until it is completed; after that it is named
        // by month and year like the others. Where no start time is known, the number of nights
        // stands in.
        timeframe.Value = Model.IsCurrentChapter && status == CompletionStatus.Incomplete ? L.LT("chapterbattles.currentchapterbattle.label")
            : began > ZarnTime.MinValue ? began.ToString("Y", CultureInfo.CurrentCulture)
            : L.LT("chapterbattles.count.label", Model.Nodes.Count.ToString(CultureInfo.CurrentCulture));
        // Of open, again and buy just one shows for a given status; a completed chapter shows its
        // mark along with again.
        open.SetActive(status == CompletionStatus.Incomplete);
        again.SetActive(status == CompletionStatus.Completed);
        buy.SetActive(status == CompletionStatus.Unowned);
        complete.SetActive(status == CompletionStatus.Completed);
        // Filled in whatever the status, and empty if no product matches the chapter or it has no
        // price in this currency.
        price.Value = Model.GetPriceData(CurrencyTypes.VantrelBux)?.DisplayPrice ?? "";
    }
}
