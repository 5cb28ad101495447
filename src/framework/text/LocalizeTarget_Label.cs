/*
 * Puts the key's text into a label, or the key itself while LocalizeComponent.Instance is null.
 */
using Zanpari.Engine;

namespace Zanpari.Framework;

public sealed class LocalizeTarget_Label : ALocalizeTarget<Text>
{
    protected override Task _DoLocalize()
    {
        _target.Value = LocalizeComponent.Instance?.GetText(_key) ?? _key;
        return Task.CompletedTask;
    }
}
