"""Smooth runs through key values."""


def smooth(keys, loop=False):
    """keys: (time, numbers) in rising order. Returns a function of time; it never overshoots, so an extreme is a short
    rest. With `loop` the last key must repeat the first."""
    times, rows = [time for time, _ in keys], [row for _, row in keys]
    last = len(keys) - 1

    def slope(k, i):
        def rise(j):
            return (rows[j + 1][k] - rows[j][k]) / (times[j + 1] - times[j])
        if i in (0, last):
            if not loop:
                return 0.0
            before, after = rise(last - 1), rise(0)
        else:
            before, after = rise(i - 1), rise(i)
        return 2 * before * after / (before + after) if before * after > 0 else 0.0
    slopes = [[slope(k, i) for k in range(len(rows[0]))] for i in range(len(rows))]

    def at(time):
        i = max((k for k in range(last) if times[k] <= time), default=0)
        span = times[i + 1] - times[i]
        u = min(max((time - times[i]) / span, 0.0), 1.0)
        result = []
        for a, b, s, t in zip(rows[i], rows[i + 1], slopes[i], slopes[i + 1]):
            s, t = s * span, t * span
            result.append(a + u * (s + u * (3 * (b - a) - 2 * s - t + u * (2 * (a - b) + s + t))))
        return tuple(result)
    return at
