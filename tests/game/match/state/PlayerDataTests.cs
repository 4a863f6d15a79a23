/*
 * Checks two readers of player attributes: PlayerMana, which counts mana and runes, and
 * AvatarData, which looks the avatar's card up among the known cards.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.profile;
using vrk.core.attributes;

namespace vantrel.match.tests.state;

public sealed class PlayerDataTests
{
    [Fact]
    public void Mana_FollowsThePlayersAttributes()
    {
        var player = new MutableAttributes();
        // Built before the attributes are set, so the numbers below come out only if PlayerMana
        // reads them anew.
        var mana = new PlayerMana(player.AsReadOnly);
        player.SetAttribute(VantrelAttributes.Mana, 3);
        player.SetAttribute(VantrelAttributes.MaxMana, 5);
        player.SetAttribute(VantrelAttributes.UnlockedRunesList, [Colors.Fire, Colors.Fire, Colors.Time]);
        Assert.Equal((3, 5, 2, 2), (mana.Current, mana.Max, mana.ColorCounts.Count, mana.ColorCounts[Colors.Fire]));
        // Three Fire are asked for and two are there, so one is missing, and so is Shadow. The
        // unlocked Time does not make up for either.
        Assert.Equal([Colors.Fire, Colors.Shadow], mana.GetMissingInfluence([Colors.Fire, Colors.Fire, Colors.Fire, Colors.Shadow]));
    }

    [Theory]
    [InlineData("rado", true, "Bow")]
    [InlineData("own", false, "")]
    public void Avatar_LendsItsPremiumFrameAndEmote_OnlyWithItsPicture(string shown, bool isPremium, string emote)
    {
        using var game = new HeadlessGame();
        var avatar = game.AddService<KnownCards>().Add(
            VantrelAttributes.CardImage.Factory("rado"), VantrelAttributes.IsPremium.Factory(true), VantrelAttributes.SpecialEmote.Factory("Bow"));

        // The frame and emote stand only on the known card, found by AvatarID. They are lent when
        // the shown image equals that card's, here rado.
        var data = new AvatarData(new ReadOnlyAttributes([VantrelAttributes.AvatarID.Factory(avatar.ArchetypeID), VantrelAttributes.CardImage.Factory(shown)]));
        Assert.Equal((shown, isPremium, emote), (data.AvatarImage, data.AvatarIsPremium, data.SpecialEmote));
    }
}
