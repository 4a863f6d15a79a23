/*
 * Checks that QueueTipProvider takes over tips the server adds, updates and deletes while the
 * player is signed in. Changes are sent as content updates through CommandUtil.
 */
using vantrel.match.tips;
using vrk.core.ids;

namespace vantrel.match.tests.tips;

public sealed class QueueTipProviderTests
{
    /// <summary>The player doesn't have to sign in anew for what the server has changed. A tip without words is left out.</summary>
    [Fact]
    public void Tips_FollowTheServer()
    {
        using var game = new SignedInGame();
        change(added: [tip(1, "a"), tip(2, "b"), tip(3, "c"), new QueueTip()]);
        Assert.Equal("a b c", read());
        // Tip 1 goes, 2 is renamed from b to e, and 4 is new, which leaves c, d and e.
        change(added: [tip(4, "d")], updated: [tip(2, "e")], deleted: id(1));
        Assert.Equal("c d e", read());

        static void change(QueueTip[] added, QueueTip[]? updated = null, params WrappedID[] deleted) => CommandUtil.Execute(
            new QueueTipsContentData { AddedQueueTips = added, UpdatedQueueTips = updated, DeletedQueueTips = deleted }.CreateUpdate());
    }

    /// <summary>
    /// Only names of one letter are kept, those the test made itself, and they are sorted so that
    /// their order does not matter.
    /// </summary>
    private static string read() =>
        string.Join(' ', Finder.FindOrThrow<QueueTipProvider>().GetTips(99).Select(static tip => tip.Name.ID).Where(static name => name.Length == 1).Order());

    /// <summary>
    /// The number alone makes the ID, so an update or deletion meets the tip added under the same
    /// number.
    /// </summary>
    private static WrappedID id(int number) => new(new Guid(number, 0, 0, new byte[8]));

    private static QueueTip tip(int number, string name) => new() { Id = id(number), properties = { ["Name"] = name, ["weight"] = "1", ["CardImage"] = name } };
}
