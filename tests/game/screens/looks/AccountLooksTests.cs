/*
 * Saves a card back through a fake session and checks which messages are written when no reply
 * ever comes. The version the server announces as an open feature decides whether the emotes are
 * written as well.
 */
using vantrel.content;
using vantrel.looks;
using vantrel.looks.customizer;
using vantrel.match.emotes;
using vrk.core.archetypes;
using vrk.core.switchboard;

namespace vantrel.tests.looks;

public sealed class AccountLooksTests
{
    /// <summary>The player would wait for ever.</summary>
    [Theory]
    [InlineData("serverdataversion1_48", 1)]
    [InlineData("serverdataversion1_47", 2)]
    public void CardBack_IsSavedWithoutAnAnswer_WhereTheServerGivesNone(string version, int written)
    {
        using var game = new HeadlessGame { ExpectsErrors = true };
        var session = game.AddService<FakeSession>();
        game.AddService<CommandExecutor>();
        game.AddService<FeatureSwitchboard>().Request();
        game.AddService<ServerDataVersionProvider>();
        game.RunFrame();
        session.Connect();
        session.Receive(new AllFeatureStatuses_v2 { Open = [new Feature { FeatureName = version }] });
        // Connecting may already have written something. After this the list holds only what the
        // save sends, so its indices can be relied on.
        session.Written.Clear();

        CommandUtil.Execute(new SavePlaymatCosmeticsToAccount(null, null, new ArchetypeID(Guid.NewGuid()), [], []));
        game.RunFrames(3);
        Assert.IsType<SelectCardBack>(session.Written[0]);
        Assert.Equal(written, session.Written.Count);
        // With 1_48 the card back goes alone; with 1_47 the emotes follow it.
        Assert.True(written == 1 || session.Written[1] is VantrelSetAvatarEmotes);
    }
}
