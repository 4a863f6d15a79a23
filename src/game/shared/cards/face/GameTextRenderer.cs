using vantrel.cards.data;
using vantrel.match;
using vantrel.profile;
using vantrel.ui.values;
using vrk.core.match;

namespace vantrel.cards.face;

/// <summary>Shows the rules text of a card or player. The opponent's invisible cards also say that they are that.</summary>
public sealed class GameTextRenderer : TextRenderer<CardTextLookup>
{
    protected override ulong version => base.version + L.Version;

    protected override void dirtyUpdate()
    {
        var text = Model!.DisplayText;

        if (text.Length == 0 && Model.TryGetOne(out AvatarData? avatar))
        {
            text = avatar.AvatarGameText;
        }

        if (Model.TryGetOne(out EntityComponent? entity) && EntityUtil.IsInvisible(entity)
            && Finder.TryFind<ICardTextTokens>() is var match && match.Exists() && match.IsOpponents(entity))
        {
            text = $"{Model.DisplayText}\n{L.LT("com.brenholtcraft.invisibleunit.gametext")}".TrimStart('\n');
        }

        text = StringUtil.ParseNewLines(text);

        // Chinese letters are hard to read in bold.
        setText(TextLocalization.CurrentLocale == TextLocalization.Locale.zh_CN
            ? text.Replace("<b>", "", StringComparison.Ordinal).Replace("</b>", "", StringComparison.Ordinal)
            : text);
    }
}
