/*
 * Raises a price on the server while the player already has it on a button, presses that button
 * and compares the ledger with what the button said. Each row names a screen, the content file
 * with its price and the form of the line to change. The method offer brings the price into view
 * on that screen, and priceTags finds it as a text within a button. The content is a temporary
 * copy, so the rise touches no other test.
 */
using System.Globalization;
using vantrel.campaigns.choice;
using vantrel.campaigns.nights;
using vantrel.landing;
using vantrel.navigation;
using vantrel.store.purchases;
using vantrel.store.stall;
using vantrel.tournaments;
using vantrel.tournaments.entry;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.store;

/// <summary>Whatever players buy, they pay what they read on the button that they press, or nothing.</summary>
public sealed class AgreedPricesTests
{
    /// <summary>The server takes whatever it has told last. What stands before the player has to follow, or is asked for anew.</summary>
    [Theory]
    [InlineData(VtrScenes.Store, "cards/belongings.txt", "price {0} gold", 1000)]
    [InlineData(VtrScenes.Landing, "cards/belongings.txt", "price {0} gold", 300)]
    [InlineData(VtrScenes.ChapterBattleSelect, "story/nights.txt", "costs gold {0}", 1000)]
    [InlineData(VtrScenes.CampaignSelect, "story/campaigns.txt", "costs gold {0}", 2500)]
    [InlineData(VtrScenes.TournamentSelect, "tournaments/live.txt", "entry gold {0}", 500)]
    public void PriceThatRises_BeforeThePlayer_IsReadBeforeItIsPaid(VtrScenes screen, string file, string line, int price)
    {
        var content = Directory.CreateTempSubdirectory("content-").FullName;

        try
        {
            // The game is declared inside the try block, so it is closed before the finally block
            // deletes the folder that its server reads.
            FolderCopy.Make(Repository.Content, content, "*.txt");
            using var game = new SignedInGame("market-day", $"{screen}", server: new() { ContentFolder = content });
            offer(game, screen);
            game.WaitForThreads(() => priceTags().Any(), HeadlessGame.FrameTime);
            game.Settle();
            var tag = priceTags().Last();

            file = Path.Combine(content, file);
            // For the first row "price 1000 gold" becomes "price 1001 gold". A rise of one is
            // enough to tell the two prices apart in the ledger.
            File.WriteAllText(file, File.ReadAllText(file).Replace(lineOf(price), lineOf(price + 1), StringComparison.Ordinal));
            game.Server.ReadContent();
            SessionProvider.Find().WriteSimpleMessage("GetTournamentV2Status");
            game.Settle();

            // The text is read again after the rise and just before the click. It may say the old
            // price or the new one, and whichever it says is what may be paid.
            var (shown, player) = (tag.Value, game.Server.Sessions[0].Username!);
            // Entries up to here belong to the prepared account, so only those after this count
            // are checked.
            var known = game.Server.LedgerOf(player).Count;
            game.Input.Click(tag.Object.GetComponentInParents<Button>()!);
            game.WaitForThreads(() => game.Server.LedgerOf(player).Count > known || game.Texts("Prompts").Contains("You could not enter"), 0.03);
            // An empty list passes too, which is the case where the player pays nothing. A change
            // of -1001 gold is turned into "1,001" and must equal the text on the button.
            Assert.All(game.Server.LedgerOf(player, known), entry =>
                Assert.Equal(("Gold", shown), (entry.Changes[0].What, wordsOf(-entry.Changes[0].Amount))));

            // What was asked for last lies above all else.
            IEnumerable<Text> priceTags() => game.All<Text>().Where(text =>
                text.ActiveAndEnabled && text.Value == wordsOf(price) && text.Object.GetComponentInParents<Button>().Exists());
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }

        // Fills the amount into the row's pattern without separators, as the content files write
        // it, unlike wordsOf.
        string lineOf(int amount) => string.Format(CultureInfo.InvariantCulture, line, amount);
    }

    /// <summary>
    /// Writes an amount as the buttons show it, with separators: 1000 gives "1,000" and 300 stays
    /// "300".
    /// </summary>
    private static string wordsOf(int amount) => amount.ToString("N0", CultureInfo.InvariantCulture);

    private static void offer(SignedInGame game, VtrScenes screen)
    {
        // Each screen has its own way to a price. Where chapters or campaigns are listed, the
        // items are awaited first, because Single throws on an empty list. It also throws if more
        // than one fits.
        switch (screen)
        {
            case VtrScenes.Store:
                game.All<StallItem>()[1].Object.GetComponentInChildren<PurchaseButtonWithAnimator>()!.OpenConfirmDialog();
                break;

            case VtrScenes.Landing:
                Finder.FindOrThrow<BuyInProvider>().SetMode(BuyInData.Mode.Forge);
                break;

            case VtrScenes.ChapterBattleSelect:
                game.WaitForThreads(() => game.All<ChapterItem>().Any(static item => !item.Model!.IsCurrentChapter));
                game.All<ChapterItem>().Single(static item => !item.Model!.IsCurrentChapter).Event_ShowPrompt();
                break;

            case VtrScenes.CampaignSelect:
                game.WaitForThreads(() => game.All<CampaignItem>().Any());
                game.All<CampaignItem>().Single(static item => item.Data!.GetOne<NameLookup>().Name == "The Spare Sun").Event_PromptConfirmPurchase();
                break;

            default:
                var cup = VantrelTournamentUtil.ActiveTournaments.First(static id => VantrelTournamentUtil.GetInternalTournamentName(id) == "night-market");
                CommandUtil.Execute(new RunTournamentBuyIn(TournamentCommands.CreateTournamentPreviewDataComposition(cup)!));
                break;
        }
    }
}
