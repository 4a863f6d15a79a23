/*
 * Checks how the emotes an account owns are turned into six saved places, and how keys and long
 * phrases are read and shortened. FixupLegacyEmotes works on the account that the constructor sets
 * up, and the fake session plays the server: it keeps what is written and passes on the messages a
 * test hands it.
 */
using vantrel.cards.archetypes;
using vantrel.match.emotes;
using vantrel.profile;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.attributes;
using vrk.core.settings.serverSettings;

namespace vantrel.match.tests.emotes;

public sealed class SavedEmotesTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each case, so neither the account nor the written messages
    /// carry over.
    /// </summary>
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly AccountProvider account;

    public SavedEmotesTests()
    {
        game.AddService<CommandExecutor>();
        game.AddService<ZarnServerSettingStorage>();
        session = game.AddService<FakeSession>();
        account = game.AddService<AccountProvider>();
        account.SetFactory(new VantrelAccount());
        account.Initialize(new SerializableAccount { AccountID = new AccountID(Guid.NewGuid()) });
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With nothing owned, the six standard emotes are saved. With emote1 alone, nothing is sent.
    /// In the third case emote1 takes the first place ahead of WellPlayed, Greet puts emote.greet3
    /// second, and the other four stay standard.
    /// </summary>
    [Theory]
    [InlineData(null, "emote.wellplayed emote.greet emote.thanks emote.curse emote.oops emote.taunt")]
    [InlineData("emote1=emote.oops", null)]
    [InlineData("emote1=emote.oops Greet=emote.greet3 WellPlayed=emote.wellplayed2", "emote.oops emote.greet3 emote.thanks emote.curse emote.oops emote.taunt")]
    public void OldChoices_BecomeSixPlaces(string? owned, string? saved)
    {
        if (owned is not null)
        {
            account.Account.UpdateWith(new ReadOnlyAttributes([VantrelAttributes.EmotesOwned.Factory(
                owned.Split(' ').Select(static pair => pair.Split('=')).ToDictionary(static pair => pair[0], static pair => pair[1]))]));
        }

        var fixup = new FixupLegacyEmotes(account.Account);
        CommandUtil.Execute(fixup);
        game.RunFrames(2);
        Assert.Equal(saved, session.Written.OfType<VantrelSetAvatarEmotes>().Select(static sent => string.Join(' ', sent.Emotes.Values)).FirstOrDefault());
        // If nothing had to be saved, the command is complete at once. Otherwise it stays open
        // until an update brings the owned emotes, even an empty set.
        Assert.Equal(saved is null, fixup.Completed);

        // Other changes of the account say nothing about it.
        session.Receive(new AccountPropertiesUpdated { AccountID = account.Account.AccountID });
        game.RunFrames(2);
        Assert.Equal(saved is null, fixup.Completed);
        session.Receive(new AccountPropertiesUpdated
        {
            AccountID = account.Account.AccountID, Attributes = new ReadOnlyAttributes([VantrelAttributes.EmotesOwned.Factory([])]),
        });
        game.RunFrames(2);
        Assert.True(fixup.Completed);
    }

    /// <summary>
    /// Keys count from one and places from zero, so emote3 is 2; emote12 shows that both digits
    /// count, and emote0 falls out as -1.
    /// </summary>
    [Theory]
    [InlineData("emote3", 2)]
    [InlineData("emote12", 11)]
    [InlineData("emote0", -1)]
    public void Places_AreNumbered(string key, int slot) => Assert.Equal(slot, EmotesDataProvider.GetEmoteSlotIndexFromKey(key));

    /// <summary>
    /// Nine characters end inside "played", so that word is finished before the dots. Without a
    /// further word nothing is cut and no dots follow.
    /// </summary>
    [Theory]
    [InlineData("Well played friend", 9, "Well played...")]
    [InlineData("Well played", 9, "Well played")]
    [InlineData("Congratulations to you", 3, "Congratulations...")]
    public void LongPhrases_EndAfterAWord(string phrase, int size, string shortened) => Assert.Equal(shortened, EmoteUtil.TruncatedString(phrase, size));
}
