using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.cards;

/// <summary>
/// Shows a card's values on the pieces of a card template. A template that lacks a piece doesn't show that value. Numbers
/// are texts, because a cost may be "X" and a hidden strength "?"; an empty one takes its stone away with it.
/// </summary>
public sealed class CardFace : Component
{
    /// <summary>What stays free below the rules text, with numbers in the lower corners and without.</summary>
    private const float spaceWithNumbers = 74;
    private const float spaceWithoutNumbers = 30;

    private string title = "";
    private string typeLine = "";
    private string rules = "";
    private string flavor = "";
    private string cost = "";
    private string strength = "";
    private string health = "";
    private string armor = "";
    private string image = "";
    private Colors[] influence = [];
    private Colors[] frameColors = [];
    private VisualCardTypes kind = VisualCardTypes.Unit;
    private Rarities rarity = Rarities.Common;

    [Authored]
    private Text? titleText;

    [Authored]
    private Text? typeText;

    [Authored]
    private Text? rulesText;

    [Authored]
    private Text? costText;

    [Authored]
    private Text? strengthText;

    [Authored]
    private Text? healthText;

    [Authored]
    private Text? armorText;

    [Authored]
    private Text? influenceText;

    /// <summary>The sigils of a power card, in place of a figure.</summary>
    [Authored]
    private Text? sigilText;

    [Authored]
    private Art? picture;

    [Authored]
    private CardFrame? frame;

    /// <summary>As all texts of the card, the words themselves or their key.</summary>
    [Authored]
    public string Title
    {
        get => title;
        set => write(ref title, value, titleText);
    }

    [Authored]
    public string TypeLine
    {
        get => typeLine;
        set => write(ref typeLine, value, typeText);
    }

    /// <summary>The rules text, with its marks.</summary>
    [Authored]
    public string Rules
    {
        get => rules;
        set => write(ref rules, value, rulesText);
    }

    /// <summary>The words below the rules, where there is room for them.</summary>
    [Authored]
    public string Flavor
    {
        get => flavor;
        set => write(ref flavor, value, null);
    }

    [Authored]
    public string Cost
    {
        get => cost;
        set => write(ref cost, value, costText);
    }

    [Authored]
    public string Strength
    {
        get => strength;
        set => write(ref strength, value, strengthText);
    }

    [Authored]
    public string Health
    {
        get => health;
        set => write(ref health, value, healthText);
    }

    /// <summary>Of weapons and relics, which have it in place of health.</summary>
    [Authored]
    public string Armor
    {
        get => armor;
        set => write(ref armor, value, armorText);
    }

    /// <summary>What the picture is made from: the same name always gives the same one.</summary>
    [Authored]
    public string Image
    {
        get => image;
        set => change(ref image, value);
    }

    /// <summary>What the card asks for, a colour as often as it is needed.</summary>
    [Authored]
    public Colors[] Influence
    {
        get => influence;
        set => change(ref influence, value);
    }

    /// <summary>The card's own colours; none for a colourless card.</summary>
    [Authored]
    public Colors[] FrameColors
    {
        get => frameColors;
        set => change(ref frameColors, value);
    }

    [Authored]
    public VisualCardTypes Kind
    {
        get => kind;
        set => change(ref kind, value);
    }

    [Authored]
    public Rarities Rarity
    {
        get => rarity;
        set => change(ref rarity, value);
    }

    /// <summary>Shows another card. Set one by one, its values would have the rules measured again and again.</summary>
    public void Show(PrintedCard card)
    {
        (title, typeLine, rules, flavor) = (card.Title, card.TypeLine, card.Rules, card.Flavor);
        (cost, strength, health, armor) = (card.Cost, card.Strength, card.Health, card.Armor);
        (image, influence, frameColors) = (card.Image, card.Influence, card.Colors);
        (kind, rarity) = (card.Kind, card.Rarity);

        if (ActiveAndEnabled)
        {
            showAll();
        }
    }

    protected override void OnEnabled() => showAll();

    private void showAll()
    {
        show(titleText, title);
        show(typeText, typeLine);
        show(costText, cost);
        show(strengthText, strength);
        show(healthText, health);
        show(armorText, armor);
        showRules();
        showLook();
    }

    private void write(ref string member, string value, Text? piece)
    {
        member = value;

        if (ActiveAndEnabled)
        {
            show(piece, value);
            showRules();
        }
    }

    private void change<T>(ref T member, T value)
    {
        member = value;

        if (ActiveAndEnabled)
        {
            showLook();
        }
    }

    private static void show(Text? piece, string value)
    {
        if (piece.Exists())
        {
            piece.Key = value;
            piece.SetActive(value.Length > 0);
        }
    }

    private void showRules()
    {
        if (!rulesText.Exists())
        {
            return;
        }

        var hasNumbers = strength.Length + health.Length + armor.Length > 0;
        var box = (RectTransform)rulesText.Transform;
        box.OffsetMin = box.OffsetMin with { Y = hasNumbers ? spaceWithNumbers : spaceWithoutNumbers };
        show(rulesText, rules);

        if (flavor.Length > 0)
        {
            show(rulesText, CardLook.WithFlavor(rules, flavor));

            if (rules.Length > 0 && rulesText.Measure(LayoutAxis.Vertical).Preferred > box.Size.Y)
            {
                show(rulesText, rules);
            }
        }
    }

    /// <summary>Shows all that isn't written.</summary>
    private void showLook()
    {
        var colors = CardLook.ColorsOf(frameColors);
        show(influenceText, CardLook.Pips(influence));
        show(sigilText, kind == VisualCardTypes.Power ? CardLook.Sigils(frameColors) : "");

        if (picture.Exists())
        {
            picture.Of = image;
            picture.Kind = CardLook.ArtOf(kind);
            picture.Color = colors[0];
            picture.SecondColor = colors.Length > 1 ? colors[^1] : null;
        }

        if (frame.Exists())
        {
            frame.Show(colors, rarity);
        }
    }
}
