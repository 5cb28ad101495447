using Zanpari.Engine;
using Zanpari.Framework;
using Zanpari.Model;

namespace Zanpari.View;

/// <summary>Labels that count down. Each label has one countdown at most, which ends when its window or template hides.</summary>
public static class CountDowns
{
    /// <summary>Writes the time that is left into a label, now and then every second.</summary>
    /// <param name="end">Server time in seconds. It is read every second, so it may move.</param>
    /// <param name="at_zero">Called once when the time is up; never inside this call, so it may start the countdown again.</param>
    /// <param name="format">The label's text for the seconds left; <c>TimeUtil.GetColdDownText</c> by default.</param>
    public static void CountDown(this UIBase ui, Text label, Func<long> end, Action? at_zero = null, Func<int, string>? format = null)
    {
        var is_first = true;
        var is_told = false;
        ui.EverySecond(() =>
        {
            var left = (int)Math.Clamp(end() - TimeUtil.Now(), 0, int.MaxValue);
            label.Value = format == null ? TimeUtil.GetColdDownText(left) : format(left);
            var tells = left == 0 && !is_first && !is_told;
            is_first = false;
            is_told = left == 0 && (is_told || tells);
            if (tells) at_zero?.Invoke();
        }, label);
    }

    /// <summary>The same with an end that awaits something.</summary>
    public static void CountDown(this UIBase ui, Text label, Func<long> end, Func<Task> at_zero, Func<int, string>? format = null) =>
        ui.CountDown(label, end, () => at_zero().ForgetLog("[UI]"), format);
}
