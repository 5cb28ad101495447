using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

public static class UIExtend
{
    /// <summary>Keeps what a player writes to others short and without emoji. A text with a banned word turns into stars.</summary>
    public static void AddLimitInputLengthCallback(this InputField input_field, int limit_length, bool check_illegal_word = true)
    {
        var alerted = -1;
        input_field.AddCheck((text, index, character) =>
        {
            if (UIUtils.GetTextLength(text + character) <= limit_length)
                return char.IsSurrogate(character) ? '\0' : character;
            // One line is enough for a whole text that is pasted in.
            if (alerted != Time.Frame) UIUtils.AutoAlert(LocalizeKey.Chat_Input_Length);
            alerted = Time.Frame;
            return '\0';
        });
        if (check_illegal_word)
            input_field.onValueChanged.Add(text =>
            {
                // The replacements only uncover disguised words; a clean text stays as it was typed.
                var replaced = ChatComponentSystem.GetReplaceContent(text);
                if (DirtyWordHelper.IsDirty(replaced)) input_field.Value = new string('*', replaced.Length);
            });
    }
}
