CREATE TABLE clock (id INTEGER PRIMARY KEY CHECK (id = 1), shift INTEGER NOT NULL);
CREATE TABLE battle_ranks (
    battle_id INTEGER PRIMARY KEY, adventure_id INTEGER NOT NULL, season_end INTEGER NOT NULL,
    uid1 TEXT NOT NULL, uid2 TEXT NOT NULL,
    wave INTEGER NOT NULL, score INTEGER NOT NULL, time INTEGER NOT NULL, ai_info TEXT NOT NULL);
CREATE INDEX battle_ranks_order ON battle_ranks (adventure_id, season_end, wave DESC, score DESC, time);
CREATE TABLE battles (id INTEGER PRIMARY KEY AUTOINCREMENT, adventure_id INTEGER NOT NULL);
CREATE TABLE battle_seats (
    uid TEXT NOT NULL, battle_id INTEGER NOT NULL, partner_uid TEXT NOT NULL, detail TEXT, PRIMARY KEY (uid, battle_id));
CREATE TABLE battle_results (
    uid TEXT NOT NULL, report INTEGER NOT NULL, battle_key TEXT NOT NULL, PRIMARY KEY (uid, report, battle_key)) WITHOUT ROWID;
CREATE TABLE blacklist (uid TEXT NOT NULL, blocked TEXT NOT NULL, PRIMARY KEY (uid, blocked));
CREATE INDEX blacklist_by_blocked ON blacklist (blocked);
CREATE TABLE chapter_ranks (
    uid TEXT PRIMARY KEY, chapter_id INTEGER NOT NULL, wave INTEGER NOT NULL, score INTEGER NOT NULL, time INTEGER NOT NULL);
CREATE TABLE characters (
    uid TEXT PRIMARY KEY, pid TEXT NOT NULL, entry_id INTEGER NOT NULL, name TEXT NOT NULL UNIQUE, document TEXT NOT NULL,
    UNIQUE (pid, entry_id));
CREATE TABLE chat_lines (
    idx INTEGER PRIMARY KEY AUTOINCREMENT, channel TEXT NOT NULL, uid TEXT NOT NULL, content TEXT NOT NULL, time INTEGER NOT NULL);
CREATE INDEX chat_lines_by_channel ON chat_lines (channel);
CREATE INDEX chat_lines_by_sender ON chat_lines (uid);
CREATE TABLE chat_records (uid TEXT NOT NULL, partner TEXT NOT NULL, PRIMARY KEY (uid, partner));
CREATE TABLE friends (uid TEXT NOT NULL, friend TEXT NOT NULL, PRIMARY KEY (uid, friend));
CREATE TABLE friend_requests (
    receiver TEXT NOT NULL, sender TEXT NOT NULL, time INTEGER NOT NULL, UNIQUE (receiver, sender));
CREATE INDEX friend_requests_by_sender ON friend_requests (sender);
CREATE TABLE mails (
    id INTEGER PRIMARY KEY AUTOINCREMENT, uid TEXT NOT NULL, title TEXT NOT NULL, content TEXT NOT NULL, extra TEXT NOT NULL,
    reward TEXT NOT NULL, time INTEGER NOT NULL, read INTEGER NOT NULL DEFAULT 0, received INTEGER NOT NULL DEFAULT 0);
CREATE INDEX mails_by_owner ON mails (uid);
CREATE TABLE orders (
    uid TEXT NOT NULL, order_id TEXT NOT NULL, product INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (uid, order_id));
CREATE TABLE passports (
    pid TEXT PRIMARY KEY, passport TEXT NOT NULL UNIQUE, last_entry_id INTEGER NOT NULL, create_time INTEGER NOT NULL);
CREATE TABLE tokens (id INTEGER PRIMARY KEY, pid TEXT NOT NULL, hash TEXT NOT NULL);
CREATE INDEX tokens_of_passport ON tokens (pid);
INSERT INTO battle_ranks VALUES (1, 1, 1800219600, '822949920893', '806386960073', 30, 0, 1799812800, 'Robot|1|');
INSERT INTO battles VALUES (1, 1);
INSERT INTO battle_seats VALUES ('822949920893', 1, '806386960073', '');
INSERT INTO battle_seats VALUES ('806386960073', 1, '822949920893', NULL);
INSERT INTO battle_results VALUES ('822949920893', 0, '1');
INSERT INTO battle_results VALUES ('822949920893', 1, '1');
INSERT INTO battle_results VALUES ('822949920893', 2, '1');
INSERT INTO chapter_ranks VALUES ('822949920893', 100001, 5, 0, 1799812800);
INSERT INTO characters VALUES ('822949920893', 'ddf6ea456e7e052bcdcdd903', 1, '没睡醒的蘑菇', '{
    "format": 1,
    "profile": {
        "name": "\u6CA1\u7761\u9192\u7684\u8611\u83C7",
        "entry_id": 1,
        "level": 10,
        "exp": 70,
        "face": "fox",
        "face_frame_id": 1,
        "rename_times": 0,
        "login_days": 1,
        "create_time": 1799812800,
        "last_login_time": 1799812800,
        "last_offline_time": 0,
        "counted_day": 1799787600,
        "sync_index": 166,
        "guides": [
            1,
            2,
            3,
            4,
            5,
            6
        ],
        "gift_codes": [
            "HELLO"
        ]
    },
    "power": {
        "count": 2355,
        "recover_start_time": 0
    },
    "trainer_skins": {
        "items": {
            "1": {
                "star_level": 1,
                "count": 2000
            },
            "2": {
                "star_level": 0,
                "count": 2000
            },
            "3": {
                "star_level": 0,
                "count": 2000
            },
            "4": {
                "star_level": 0,
                "count": 2000
            }
        },
        "worn": 1
    },
    "money": {
        "counts": {
            "1": 166120,
            "2": 32978,
            "3": 1675,
            "4": 2205,
            "5": 2032,
            "6": 2190,
            "7": 2090,
            "8": 2000,
            "101": 2000,
            "102": 2000,
            "103": 2000,
            "104": 2000,
            "201": 2000,
            "202": 2000,
            "203": 2000,
            "204": 2000
        }
    },
    "heroes": {
        "heroes": {
            "1001": {
                "hid": "822949920893-1001",
                "config_id": 1001,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 4,
                "no_tips": false
            },
            "1002": {
                "hid": "822949920893-1002",
                "config_id": 1002,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1003": {
                "hid": "822949920893-1003",
                "config_id": 1003,
                "star": 0,
                "count": 2005,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1004": {
                "hid": "822949920893-1004",
                "config_id": 1004,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1005": {
                "hid": "822949920893-1005",
                "config_id": 1005,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2001": {
                "hid": "822949920893-2001",
                "config_id": 2001,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2002": {
                "hid": "822949920893-2002",
                "config_id": 2002,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2003": {
                "hid": "822949920893-2003",
                "config_id": 2003,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2004": {
                "hid": "822949920893-2004",
                "config_id": 2004,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2005": {
                "hid": "822949920893-2005",
                "config_id": 2005,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3001": {
                "hid": "822949920893-3001",
                "config_id": 3001,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3002": {
                "hid": "822949920893-3002",
                "config_id": 3002,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3003": {
                "hid": "822949920893-3003",
                "config_id": 3003,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3005": {
                "hid": "822949920893-3005",
                "config_id": 3005,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3007": {
                "hid": "822949920893-3007",
                "config_id": 3007,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4001": {
                "hid": "822949920893-4001",
                "config_id": 4001,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4002": {
                "hid": "822949920893-4002",
                "config_id": 4002,
                "star": 0,
                "count": 2001,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4003": {
                "hid": "822949920893-4003",
                "config_id": 4003,
                "star": 0,
                "count": 2000,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5016": {
                "hid": "822949920893-5016",
                "config_id": 5016,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1006": {
                "hid": "822949920893-1006",
                "config_id": 1006,
                "star": 0,
                "count": 1999,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2006": {
                "hid": "822949920893-2006",
                "config_id": 2006,
                "star": 0,
                "count": 2003,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3006": {
                "hid": "822949920893-3006",
                "config_id": 3006,
                "star": 0,
                "count": 1999,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4004": {
                "hid": "822949920893-4004",
                "config_id": 4004,
                "star": 0,
                "count": 2001,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4005": {
                "hid": "822949920893-4005",
                "config_id": 4005,
                "star": 0,
                "count": 1999,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5001": {
                "hid": "822949920893-5001",
                "config_id": 5001,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5002": {
                "hid": "822949920893-5002",
                "config_id": 5002,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5003": {
                "hid": "822949920893-5003",
                "config_id": 5003,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5006": {
                "hid": "822949920893-5006",
                "config_id": 5006,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5007": {
                "hid": "822949920893-5007",
                "config_id": 5007,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5009": {
                "hid": "822949920893-5009",
                "config_id": 5009,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5011": {
                "hid": "822949920893-5011",
                "config_id": 5011,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5012": {
                "hid": "822949920893-5012",
                "config_id": 5012,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5013": {
                "hid": "822949920893-5013",
                "config_id": 5013,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5015": {
                "hid": "822949920893-5015",
                "config_id": 5015,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            }
        },
        "skins": [
            300701,
            501601,
            501501
        ],
        "debris": {
            "5001": 41980,
            "5002": 41980,
            "5003": 41980,
            "5006": 41980,
            "5007": 41980,
            "5009": 41980,
            "5011": 41980,
            "5012": 41980,
            "5013": 41980,
            "5015": 41980,
            "5016": 42000,
            "1001": 2000,
            "1002": 2000,
            "1003": 2000,
            "1004": 2000,
            "1005": 2000,
            "1006": 2000,
            "2001": 2000,
            "2002": 2000,
            "2003": 2000,
            "2004": 2000,
            "2005": 2000,
            "2006": 2000,
            "3001": 2000,
            "3002": 2000,
            "3003": 2000,
            "3005": 2000,
            "3007": 2000,
            "3006": 2000,
            "4001": 2000,
            "4002": 2000,
            "4003": 2000,
            "4004": 2000,
            "4005": 2000
        }
    },
    "enable_groups": {
        "told_day": 1799787600
    },
    "holiday": {
        "activity_id": 202701,
        "login_count": 1,
        "claimed_day": 0,
        "gifts": {
            "2": 1,
            "3": 3
        },
        "gifts_today": {
            "1": 1
        },
        "shop": {
            "1": 1
        },
        "gift_day": 1799787600
    },
    "bag": {
        "counts": {
            "10001": 2000,
            "10002": 3861,
            "10003": 2000,
            "10004": 2000,
            "10006": 2145,
            "10010": 2575,
            "12000": 2000,
            "11001": 2000,
            "11101": 2000
        }
    },
    "adventures": {
        "records": {
            "1": {
                "waves": {
                    "cfg_id": 1,
                    "refresh_time": 1800219600,
                    "max_wave": 30,
                    "history_max_wave": 30,
                    "award_one_time": 0,
                    "award_season": 0
                },
                "wins": 0,
                "best_score": 0
            }
        }
    },
    "battle_pass": {
        "season": {
            "advanced_unlock": 1,
            "luxury_unlocked": 1,
            "free_picked": 0,
            "advanced_picked": 0,
            "luxury_picked": 0,
            "end_time": 1802206800,
            "level": 1,
            "exp": 75
        }
    },
    "month_cards": {
        "welfare": {
            "first_day": 1799787600,
            "days_paid": 1,
            "trials": 0,
            "trial_end": 0
        },
        "video": {
            "first_day": 1799787600,
            "days_paid": 1,
            "trials": 0,
            "trial_end": 0
        }
    },
    "pay_sum": {
        "end_time": 1800997200,
        "days": {
            "1799769600": 2026
        },
        "rewarded": {
            "101": 1,
            "102": 1,
            "103": 1,
            "104": 1,
            "105": 1,
            "601": 1,
            "3001": 1
        },
        "extra_rewarded": {
            "601": 1,
            "3001": 1
        }
    },
    "counters": {
        "counts": {
            "10100": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "10101": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "10000": {
                "0": {
                    "value": 10,
                    "time": 1799812800
                }
            },
            "20701": {
                "0": {
                    "value": 1009,
                    "time": 1799812800
                }
            },
            "20400": {
                "0": {
                    "value": 100008,
                    "time": 1799812800
                }
            },
            "19100": {
                "0": {
                    "value": 21,
                    "time": 1799812800
                }
            },
            "10200": {
                "0": {
                    "value": 3026,
                    "time": 1799812800
                }
            },
            "10201": {
                "0": {
                    "value": 3026,
                    "time": 1799812800
                }
            },
            "10300": {
                "0": {
                    "value": 1012,
                    "time": 1799812800
                }
            },
            "10301": {
                "0": {
                    "value": 1012,
                    "time": 1799812800
                }
            },
            "10400": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10401": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10402": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10403": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10500": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10501": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10502": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10600": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "10601": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "10700": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10701": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10800": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10801": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10802": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10900": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10901": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "10902": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11000": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11001": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11002": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11003": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11200": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11201": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11202": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11300": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11301": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11400": {
                "0": {
                    "value": 1005,
                    "time": 1799812800
                }
            },
            "11500": {
                "0": {
                    "value": 15800,
                    "time": 1799812800
                }
            },
            "11600": {
                "0": {
                    "value": 1370,
                    "time": 1799812800
                }
            },
            "11601": {
                "0": {
                    "value": 1370,
                    "time": 1799812800
                }
            },
            "11700": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "11900": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12200": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12300": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12301": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12400": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12401": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12500": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12600": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12601": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12700": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12701": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12800": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "12900": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                },
                "1": {
                    "value": 1,
                    "time": 1799812800
                }
            },
            "13000": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                },
                "1": {
                    "value": 1,
                    "time": 1799812800
                }
            },
            "13100": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "13200": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "13201": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "13300": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "13400": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "13500": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "16000": {
                "0": {
                    "value": 1120,
                    "time": 1799812800
                }
            },
            "16001": {
                "0": {
                    "value": 1120,
                    "time": 1799812800
                }
            },
            "17000": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "17001": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "18000": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "18001": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "19000": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "19001": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "19002": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "19200": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "19300": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "20000": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "20100": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "20200": {
                "0": {
                    "value": 1003,
                    "time": 1799812800
                }
            },
            "20201": {
                "0": {
                    "value": 1003,
                    "time": 1799812800
                }
            },
            "20202": {
                "0": {
                    "value": 1003,
                    "time": 1799812800
                }
            },
            "20300": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "20301": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "20500": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "20501": {
                "0": {
                    "value": 1001,
                    "time": 1799812800
                }
            },
            "20600": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            },
            "20601": {
                "0": {
                    "value": 1000,
                    "time": 1799812800
                }
            }
        }
    },
    "avatars": {
        "faces": [
            1,
            2,
            3,
            4
        ],
        "frames": [
            1
        ],
        "counters": {
            "1": 0,
            "2": 0,
            "3": 22,
            "4": 1,
            "5": 0,
            "6": 0,
            "7": 0,
            "8": 0,
            "9": 0
        }
    },
    "invitations": {
        "invited": 1,
        "claimed_steps": [
            1
        ],
        "shared_until": 0
    },
    "purchases": {
        "diamond_packs": {
            "1": 1,
            "2": 1,
            "3": 1,
            "4": 1,
            "5": 1,
            "6": 1
        },
        "new_gifts": {
            "1": 1,
            "2": 1,
            "3": 1,
            "4": 1,
            "5": 1,
            "6": 1
        },
        "duration_gifts": {
            "1": 1
        },
        "time_gifts": {
            "1": 1,
            "4": 1
        }
    },
    "first_charge": {
        "buy_time": {
            "1": 1799787600,
            "2": 1799787600,
            "3": 1799787600
        },
        "claimed": {
            "1": 0,
            "2": 0,
            "3": 0
        }
    },
    "artifacts": {
        "artifacts": {
            "1": {
                "id": 1,
                "count": 1998,
                "level": 2,
                "star_level": 1
            },
            "2": {
                "id": 2,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "3": {
                "id": 3,
                "count": 2000,
                "level": 1,
                "star_level": 0
            },
            "4": {
                "id": 4,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "5": {
                "id": 5,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "6": {
                "id": 6,
                "count": 2000,
                "level": 1,
                "star_level": 0
            },
            "7": {
                "id": 7,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "8": {
                "id": 8,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "9": {
                "id": 9,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "10": {
                "id": 10,
                "count": 2000,
                "level": 1,
                "star_level": 0
            },
            "11": {
                "id": 11,
                "count": 2000,
                "level": 1,
                "star_level": 0
            },
            "12": {
                "id": 12,
                "count": 2000,
                "level": 1,
                "star_level": 0
            },
            "13": {
                "id": 13,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "14": {
                "id": 14,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "15": {
                "id": 15,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "16": {
                "id": 16,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "17": {
                "id": 17,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "18": {
                "id": 18,
                "count": 2000,
                "level": 1,
                "star_level": 0
            },
            "19": {
                "id": 19,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "20": {
                "id": 20,
                "count": 1999,
                "level": 1,
                "star_level": 0
            },
            "21": {
                "id": 21,
                "count": 1999,
                "level": 1,
                "star_level": 0
            }
        },
        "new_ids": [
            1,
            2,
            3,
            4,
            5,
            6,
            7,
            8,
            9,
            10,
            11,
            12,
            13,
            14,
            15,
            16,
            17,
            18,
            19,
            20,
            21
        ]
    },
    "chapters": {
        "current_id": 100009,
        "current_wave": 0,
        "select_id": 100009,
        "boxes": {
            "100001": 1
        },
        "last_rewards": "ThingMoneyParam:1:120\u002BThingExpParam:10\u002BThingBattlePassExpParam:25",
        "ads": {
            "day": 0,
            "count": 0
        }
    },
    "missions": {
        "times": {
            "10100": 1799812800,
            "10101": 1799812800,
            "10102": 1799812800,
            "10103": 1799812800,
            "10104": 1799812800,
            "10105": 1799812800,
            "10106": 1799812800,
            "10107": 1799812800,
            "10200": 1799812800,
            "10201": 1799812800,
            "10300": 1799812800,
            "10301": 1799812800,
            "10302": 1799812800,
            "10303": 1799812800,
            "10400": 1799812800,
            "10401": 1799812800,
            "10500": 1799812800,
            "10501": 1799812800,
            "10502": 1799812800,
            "10503": 1799812800,
            "10504": 1799812800,
            "10800": 1799812800,
            "10801": 1799812800,
            "10802": 1799812800,
            "10803": 1799812800,
            "10804": 1799812800,
            "10900": 1799812800,
            "10901": 1799812800,
            "10902": 1799812800,
            "10903": 1799812800,
            "10904": 1799812800,
            "20001": 1799812800,
            "20002": 1799812800,
            "20003": 1799812800,
            "20004": 1799812800,
            "20005": 1799812800,
            "20006": 1799812800,
            "20007": 1799812800,
            "20008": 1799812800,
            "30101": 1799812800,
            "30102": 1799812800,
            "30103": 1799812800,
            "30104": 1799812800,
            "30105": 1799812800,
            "40100": 1799812800,
            "40200": 1799812800,
            "40201": 1799812800,
            "40202": 1799812800,
            "40300": 1799812800,
            "40301": 1799812800,
            "40302": 1799812800,
            "40400": 1799812800,
            "40401": 1799812800,
            "40402": 1799812800,
            "50101": 1799812800,
            "50102": 1799812800,
            "50103": 1799812800,
            "50104": 1799812800
        }
    },
    "time_gifts": {
        "offers": {
            "4": {
                "gift_id": 4,
                "buy_count": 0,
                "disppear_time": 0,
                "appear_time": 1799812800
            },
            "1": {
                "gift_id": 1,
                "buy_count": 0,
                "disppear_time": 0,
                "appear_time": 1799812800
            }
        },
        "level": 10,
        "mythic_heroes": 11,
        "mythic_stars": 0
    },
    "balls": {
        "items": {
            "1": {
                "star_level": 0,
                "count": 2000
            },
            "2": {
                "star_level": 0,
                "count": 2000
            },
            "3": {
                "star_level": 0,
                "count": 2000
            },
            "4": {
                "star_level": 0,
                "count": 2000
            }
        },
        "worn": 0
    },
    "eggs": {
        "counts": {
            "1": 2000,
            "2": 2000,
            "3": 2003,
            "4": 2003,
            "5": 2000
        }
    },
    "tickets": {
        "kinds": {
            "1": {
                "buy_count": 0,
                "watch_ad_count": 0,
                "reset_time": 1799874000,
                "count": 2003,
                "recover_start_time": 0
            },
            "2": {
                "buy_count": 0,
                "watch_ad_count": 0,
                "reset_time": 1799874000,
                "count": 2003,
                "recover_start_time": 0
            }
        }
    },
    "battle_results": {
        "settled": [
            "1"
        ],
        "counted": [
            "1"
        ],
        "ranked": [
            "1"
        ]
    },
    "cooperation": {
        "score": 290,
        "highest_score": 290,
        "rewarded": [
            1
        ]
    },
    "common_pools": {
        "pools": {
            "1": {
                "lucky_score": 1,
                "last_free_time": 1799812800,
                "ads": {
                    "day": 0,
                    "count": 0
                }
            }
        }
    },
    "three_pool": {
        "deal": [
            {
                "hero": 3005,
                "taken": false
            },
            {
                "hero": 3007,
                "taken": false
            },
            {
                "hero": 3007,
                "taken": false
            }
        ],
        "lucky_score": 0,
        "multiple": 1,
        "last_refresh_time": 1799812800,
        "ads": {
            "day": 0,
            "count": 0
        }
    },
    "week_day_gifts": {
        "last_free_time": 0,
        "stock": {
            "1": {
                "gift_id": 1,
                "buy_count": 0,
                "next_refresh_time": 1799874000
            },
            "2": {
                "gift_id": 2,
                "buy_count": 0,
                "next_refresh_time": 1799874000
            },
            "3": {
                "gift_id": 3,
                "buy_count": 0,
                "next_refresh_time": 1800219600
            },
            "4": {
                "gift_id": 4,
                "buy_count": 0,
                "next_refresh_time": 1800219600
            }
        }
    },
    "shops": {
        "shops": {
            "1": {
                "next_refresh_time": 1799874000,
                "refresh_count": 0,
                "ad_count": 0,
                "items": [
                    {
                        "id": "1",
                        "cfg_id": 101,
                        "discount": 80,
                        "free_count": 1,
                        "ad_count": 0,
                        "buy_count": 0
                    },
                    {
                        "id": "2",
                        "cfg_id": 102,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "3",
                        "cfg_id": 112,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "4",
                        "cfg_id": 103,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "5",
                        "cfg_id": 107,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "6",
                        "cfg_id": 109,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    }
                ],
                "free_takes": {
                    "101": 1
                }
            },
            "2": {
                "next_refresh_time": 1799874000,
                "refresh_count": 0,
                "ad_count": 0,
                "items": [
                    {
                        "id": "7",
                        "cfg_id": 201,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 0
                    },
                    {
                        "id": "8",
                        "cfg_id": 202,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 0
                    },
                    {
                        "id": "9",
                        "cfg_id": 203,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 0
                    },
                    {
                        "id": "10",
                        "cfg_id": 204,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 0
                    },
                    {
                        "id": "11",
                        "cfg_id": 205,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 0
                    },
                    {
                        "id": "12",
                        "cfg_id": 206,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 0
                    }
                ],
                "free_takes": {}
            },
            "3": {
                "next_refresh_time": 1800219600,
                "refresh_count": 0,
                "ad_count": 0,
                "items": [
                    {
                        "id": "13",
                        "cfg_id": 301,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "14",
                        "cfg_id": 302,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "15",
                        "cfg_id": 303,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "16",
                        "cfg_id": 304,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "17",
                        "cfg_id": 305,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    },
                    {
                        "id": "18",
                        "cfg_id": 306,
                        "discount": 100,
                        "free_count": 0,
                        "ad_count": 0,
                        "buy_count": 1
                    }
                ],
                "free_takes": {}
            }
        },
        "last_slot": 18
    },
    "activity_points": {
        "tracks": {
            "1": {
                "points": {
                    "active_type": 1,
                    "value": 120,
                    "refresh_time": 1799874000
                },
                "opened": [
                    101,
                    102,
                    103,
                    104,
                    105
                ],
                "time": 1799812800
            },
            "2": {
                "points": {
                    "active_type": 2,
                    "value": 75,
                    "refresh_time": 0
                },
                "opened": [],
                "time": 1799812800
            }
        }
    },
    "mainline": {
        "step": 1,
        "received": false
    },
    "power_shop": {
        "next_refresh_time": 1799874000,
        "counts": {
            "2": 1,
            "3": 1
        }
    },
    "fetter_awards": {
        "claimed": [
            1,
            2,
            3,
            4,
            5,
            6,
            7,
            8,
            9
        ]
    },
    "digs": {
        "ads": {
            "day": 0,
            "count": 0
        }
    },
    "paid_battle": {
        "id": 0
    },
    "hatching": {
        "loop_cid": 1
    },
    "recruiting": {
        "free_type": 0,
        "free_wave": 0
    },
    "idle": {
        "last_pick": 0,
        "sweeps": {
            "day": 0,
            "count": 0
        },
        "levels": []
    },
    "subscriptions": {
        "flags": {
            "is_frist_sub": false,
            "is_sub_reward": false,
            "is_collet_reward": false
        }
    },
    "trainer": {
        "talent": 0,
        "skills": [
            0,
            0
        ]
    },
    "old_copies": {
        "have_material": false
    }
}');
INSERT INTO characters VALUES ('806386960073', '49a040fb7e749b10d5d2d4e8', 1, '偷偷努力的刺猬', '{
    "format": 1,
    "profile": {
        "name": "\u5077\u5077\u52AA\u529B\u7684\u523A\u732C",
        "entry_id": 1,
        "level": 1,
        "exp": 0,
        "face": "fox",
        "face_frame_id": 1,
        "rename_times": 0,
        "login_days": 1,
        "create_time": 1799812800,
        "last_login_time": 1799812800,
        "last_offline_time": 0,
        "counted_day": 1799787600,
        "sync_index": 0,
        "guides": [],
        "gift_codes": []
    },
    "power": {
        "count": 60,
        "recover_start_time": 0
    },
    "trainer_skins": {
        "items": {
            "1": {
                "star_level": 1,
                "count": 0
            }
        },
        "worn": 1
    },
    "money": {
        "counts": {
            "1": 1000,
            "2": 200
        }
    },
    "heroes": {
        "heroes": {
            "1001": {
                "hid": "806386960073-1001",
                "config_id": 1001,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1002": {
                "hid": "806386960073-1002",
                "config_id": 1002,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1003": {
                "hid": "806386960073-1003",
                "config_id": 1003,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1004": {
                "hid": "806386960073-1004",
                "config_id": 1004,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "1005": {
                "hid": "806386960073-1005",
                "config_id": 1005,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2001": {
                "hid": "806386960073-2001",
                "config_id": 2001,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2002": {
                "hid": "806386960073-2002",
                "config_id": 2002,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2003": {
                "hid": "806386960073-2003",
                "config_id": 2003,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2004": {
                "hid": "806386960073-2004",
                "config_id": 2004,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "2005": {
                "hid": "806386960073-2005",
                "config_id": 2005,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3001": {
                "hid": "806386960073-3001",
                "config_id": 3001,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3002": {
                "hid": "806386960073-3002",
                "config_id": 3002,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3003": {
                "hid": "806386960073-3003",
                "config_id": 3003,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3005": {
                "hid": "806386960073-3005",
                "config_id": 3005,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "3007": {
                "hid": "806386960073-3007",
                "config_id": 3007,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4001": {
                "hid": "806386960073-4001",
                "config_id": 4001,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4002": {
                "hid": "806386960073-4002",
                "config_id": 4002,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "4003": {
                "hid": "806386960073-4003",
                "config_id": 4003,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            },
            "5016": {
                "hid": "806386960073-5016",
                "config_id": 5016,
                "star": 0,
                "count": 0,
                "collect": false,
                "skin": 0,
                "level": 1,
                "no_tips": false
            }
        },
        "skins": [],
        "debris": {}
    },
    "enable_groups": {
        "told_day": 1799787600
    },
    "holiday": {
        "activity_id": 202701,
        "login_count": 1,
        "claimed_day": 0,
        "gifts": {},
        "gifts_today": {},
        "shop": {},
        "gift_day": 1799787600
    },
    "bag": {
        "counts": {}
    },
    "adventures": {
        "records": {}
    },
    "battle_pass": {
        "season": {
            "advanced_unlock": 0,
            "luxury_unlocked": 0,
            "free_picked": 0,
            "advanced_picked": 0,
            "luxury_picked": 0,
            "end_time": 1802206800,
            "level": 0,
            "exp": 0
        }
    },
    "month_cards": {
        "welfare": {
            "first_day": 0,
            "days_paid": 0,
            "trials": 0,
            "trial_end": 0
        },
        "video": {
            "first_day": 0,
            "days_paid": 0,
            "trials": 0,
            "trial_end": 0
        }
    },
    "pay_sum": {
        "end_time": 1800997200,
        "days": {},
        "rewarded": {},
        "extra_rewarded": {}
    },
    "counters": {
        "counts": {
            "10100": {
                "0": {
                    "value": 1,
                    "time": 1799812800
                }
            },
            "10101": {
                "0": {
                    "value": 1,
                    "time": 1799812800
                }
            },
            "10000": {
                "0": {
                    "value": 1,
                    "time": 1799812800
                }
            }
        }
    },
    "avatars": {
        "faces": [
            1,
            2,
            3,
            4
        ],
        "frames": [
            1
        ],
        "counters": {
            "1": 0,
            "2": 0,
            "3": 0,
            "4": 0,
            "5": 0,
            "6": 0,
            "7": 0,
            "8": 0,
            "9": 0
        }
    },
    "invitations": {
        "invited": 0,
        "claimed_steps": [],
        "shared_until": 0
    },
    "purchases": {
        "diamond_packs": {},
        "new_gifts": {},
        "duration_gifts": {},
        "time_gifts": {}
    },
    "first_charge": {
        "buy_time": {},
        "claimed": {}
    },
    "artifacts": {
        "artifacts": {},
        "new_ids": []
    },
    "chapters": {
        "current_id": 100001,
        "current_wave": 0,
        "select_id": 100001,
        "boxes": {},
        "last_rewards": "",
        "ads": {
            "day": 0,
            "count": 0
        }
    },
    "missions": {
        "times": {}
    },
    "time_gifts": {
        "offers": {},
        "level": 1,
        "mythic_heroes": 1,
        "mythic_stars": 0
    }
}');
INSERT INTO chat_lines VALUES (1, 'system', '', '3server/welcome', 1799812800);
INSERT INTO chat_lines VALUES (2, 'world', '822949920893', '1Hello', 1799812800);
INSERT INTO friends VALUES ('822949920893', '806386960073');
INSERT INTO friends VALUES ('806386960073', '822949920893');
INSERT INTO mails VALUES (1, '806386960073', '#朋友的见面礼', '#欢迎你接受朋友的邀请！这是给你的小礼物', '', 'ThingMoneyParam:2:50', 1799812800, 0, 0);
INSERT INTO mails VALUES (2, '822949920893', '#MONTH_WELFARE_CARD_REWARD_TITLE', '#MONTH_WELFARE_CARD_REWARD_CONTENT', '', 'ThingMoneyParam:2:40+ThingPowerParam:20', 1799812800, 0, 0);
INSERT INTO mails VALUES (3, '822949920893', '#MONTH_VIDEO_CARD_REWARD_TITLE', '#MONTH_VIDEO_CARD_REWARD_CONTENT', '', 'ThingMoneyParam:2:100+ThingPowerParam:20', 1799812800, 0, 0);
INSERT INTO orders VALUES ('822949920893', 'order1', 4001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order11', 4002, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order21', 9001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order22', 9001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order23', 9001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order32', 1001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order43', 1002, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order54', 1003, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order62', 3001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order73', 3002, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order84', 3003, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order95', 3004, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order106', 3005, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order117', 3006, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order121', 2001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order131', 2002, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order142', 5001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order153', 5002, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order164', 5003, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order175', 5004, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order186', 5005, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order197', 5006, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order202', 6001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order235', 6004, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order242', 7001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order252', 8001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order262', 10001, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order273', 10002, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order284', 10003, 1799812800);
INSERT INTO orders VALUES ('822949920893', 'order295', 10004, 1799812800);
INSERT INTO passports VALUES ('ddf6ea456e7e052bcdcdd903', 'me', 1, 1799812800);
INSERT INTO passports VALUES ('49a040fb7e749b10d5d2d4e8', 'friend', 1, 1799812800);
INSERT INTO tokens VALUES (1, 'ddf6ea456e7e052bcdcdd903', '4325C1C2BC58DE5AB33B985B6A16524F2EAA5A276BD561237EBF4696CF638709');
INSERT INTO tokens VALUES (2, '49a040fb7e749b10d5d2d4e8', 'F5BD89AA512049F71582B5B6FACFD9B647A484D430D14D7625178CBF6FFB50F3');
