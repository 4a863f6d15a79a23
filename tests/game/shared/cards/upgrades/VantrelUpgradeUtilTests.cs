/*
 * Follows hero upgrades from the server's message to a changed copy of the hero. A fake session
 * delivers two upgrade definitions to VantrelUpgradesProvider, UpgradesData turns the chosen ids
 * into active upgrades, and VantrelUpgradeUtil.CloneWithMods applies them to a clone. The provider
 * must have its answer before Active is read, because the ids alone say nothing of what an upgrade
 * does.
 */
using vantrel.cards.archetypes;
using vantrel.cards.upgrades;
using vantrel.cards.upgrades.messages;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.json;

namespace vantrel.tests.cards.upgrades;

public sealed class VantrelUpgradeUtilTests
{
    private const string strong = "0a000000-0000-4000-8000-000000000001";
    private const string swift = "0a000000-0000-4000-8000-000000000002";

    [Fact]
    public void Hero_IsWhatTheUpgradesMakeOfThem()
    {
        using var game = new HeadlessGame();
        var session = game.AddService<FakeSession>();
        var provider = game.AddService<VantrelUpgradesProvider>();
        game.RunFrame();
        session.Connect();
        provider.Request();
        session.Receive(JSON.Deserialize<VantrelUpgrades>($$$"""
            {"name": "VantrelUpgrades", "value": {"upgrades": [
                {"upgradeID": "{{{strong}}}", "attributes": [{"name": 12003, "value": 2.0}, {"name": 400030, "modValue": 2}, {"name": 400010, "modValue": ["Overwhelm"]}]},
                {"upgradeID": "{{{swift}}}", "attributes": [{"name": 12003, "value": 1.0}, {"name": 400030, "modValue": 1}, {"name": 400010, "modValue": ["Flying", "Charge"]}]}]}}
            """)!);
        var hero = VantrelArchetypes.CreateArchetype(new ArchetypeID(Guid.NewGuid()), new MutableAttributes(
        [
            VantrelAttributes.Strength.Factory(3), VantrelAttributes.Health.Factory(4), VantrelAttributes.KeywordList.Factory(["Flying"]),
        ]));

        // Strong is passed first, yet swift is expected first in Active, in line with their values
        // 2.0 and 1.0 for attribute 12003.
        var upgrades = new UpgradesData([new VantrelUpgradeID(strong), new VantrelUpgradeID(swift)], []).Active;
        var upgraded = VantrelUpgradeUtil.CloneWithMods(hero, upgrades);

        var strength = upgraded.GetAttribute(VantrelAttributes.Strength);
        // The modifiers add up: 3 + 2 + 1 = 6, of which 3 is the ModValue.
        Assert.Equal((6, 3, AttributeColorer.State.BaseGreaterThanOriginal), (strength.Value, strength.ModValue, AttributeColorer.GetState(strength)));
        Assert.Equal(4, upgraded.GetAttribute(VantrelAttributes.Health).Value);
        // Lists are joined in the order of the upgrades. Swift brings Flying, which the hero has
        // already and which stays single, then Charge; strong adds Overwhelm last.
        Assert.Equal(["Flying", "Charge", "Overwhelm"], upgraded.GetAttribute(VantrelAttributes.KeywordList).Value!);
        Assert.Equal([swift, strong], upgraded.GetOne<UpgradesData>().Active.Select(upgrade => upgrade.UpgradeID.ToString()));
        // The hero that was cloned keeps its own strength.
        Assert.Equal(3, hero.GetAttribute(VantrelAttributes.Strength).Value);
    }
}
