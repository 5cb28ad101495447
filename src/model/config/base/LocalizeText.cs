namespace Zanpari.Model;

/// <summary>The texts that the game server names in its mails: "#ALIAS", or "#ALIAS,argument".</summary>
public static class LocalizeText
{
    /// <summary>The text of an alias, without its "#". Whatever is no alias stands for itself.</summary>
    public static LocalizeKey Alias2LocalizeKey(string alias)
    {
        if (Find(alias) is { } key) return key;
        // The argument may hold commas of its own.
        return alias.Split(',', 2) is [var name, var argument] && Find(name) is { } pattern ? string.Format(pattern, argument) : alias;
    }

    private static LocalizeKey? Find(string alias) => alias switch
    {
        "MONTH_WELFARE_CARD_REWARD_TITLE" => LocalizeKey.WELFARE_CARD_TITLE,
        "MONTH_WELFARE_CARD_REWARD_CONTENT" => LocalizeKey.WELFARE_CARD_CONTENTE,
        "MONTH_VIDEO_CARD_REWARD_TITLE" => LocalizeKey.VIEDO_CARD_TITLE,
        "MONTH_VIDEO_CARD_REWARD_CONTENT" => LocalizeKey.VIEDO_CARD_CONTENTE,
        "ACTIVITY_HOLIDAY_EXCHANGE_COIN_TITLE" => LocalizeKey.HOLIDAY_EXCHANGE_COIN_TITLE,
        "ACTIVITY_HOLIDAY_EXCHANGE_COIN_CONTENT" => LocalizeKey.HOLIDAY_EXCHANGE_COIN_CONTENT,
        "ADVENTURE_MAIL_TITLE" => GlobalConfigCategory.Single.adventure_mail_title,
        "ADVENTURE_MAIL_CONTENT" => GlobalConfigCategory.Single.adventure_mail_content,
        "PAY_TICKET_MAIL_TITLE" => GlobalConfigCategory.Single.pay_ticket_mail_title,
        "PAY_TICKET_MAIL_CONTENT" => GlobalConfigCategory.Single.pay_ticket_mail_content,
        _ => default(LocalizeKey?),
    };
}
